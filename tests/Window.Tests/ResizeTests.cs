/*
 * Runs the gallery once through a script that resizes it and toggles F11, then compares the pixel
 * sizes of the four screenshots.
 */
using System.Buffers.Binary;
using Xunit;

namespace Desktop.Tests;

public class ResizeTests
{
    [Fact]
    public void TheGameFillsItsWindowWhateverItsSize()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var script = Path.Combine(folder, "script.txt");
        File.WriteAllText(script, "wait 5\nshot usual\nsize 900 600\nwait 20\nshot small\nkey F11\nwait 30\nshot full\nkey F11\nwait 30\nshot back");
        using (var gallery = GameProcess.Gallery("--scene", "Widgets", "--script", script, "--shots", folder)) gallery.End();
        Assert.Equal((1280, 720), Size("usual"));
        Assert.Equal((900, 600), Size("small"));
        // The size after F11 depends on the display, so only a change from 900 by 600 can be
        // checked.
        Assert.NotEqual((900, 600), Size("full"));
        Assert.Equal((900, 600), Size("back"));
        Directory.Delete(folder, true);

        (int, int) Size(string picture)
        {
            // A PNG's width starts at byte 16 and its height at byte 20, both big-endian.
            var bytes = File.ReadAllBytes(Path.Combine(folder, picture + ".png")).AsSpan(16);
            return (BinaryPrimitives.ReadInt32BigEndian(bytes), BinaryPrimitives.ReadInt32BigEndian(bytes[4..]));
        }
    }
}

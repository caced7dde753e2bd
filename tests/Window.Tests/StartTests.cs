/*
 * Runs the game with one environment variable spoiled, on Linux only, to read what it says on
 * failing, and once normally to check the screenshot and log it leaves.
 */
using Xunit;

namespace Desktop.Tests;

public class StartTests
{
    [Theory]
    [InlineData("DISPLAY", "", "There is no display")]
    [InlineData("DISPLAY", ":987", "Failed to open display :987")]
    [InlineData("MESA_GL_VERSION_OVERRIDE", "2.1", "a graphics driver that knows OpenGL 3.3")]
    public void WhatIsMissingIsSaidInPlainWords(string name, string value, string expected)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere a display is a matter of course");
        var said = GameProcess.Fail((name, value));
        Assert.Contains(expected, said);
        // Stack trace lines in .NET begin this way, so a raw exception dump fails the test.
        Assert.DoesNotContain("   at ", said);
    }

    [Fact]
    public void TheGameStartsInItsWindow()
    {
        var folder = Directory.CreateTempSubdirectory("player").FullName;
        var picture = Path.Combine(GameProcess.Root, "artifacts", "start.png");
        // A picture left by an earlier run could otherwise satisfy the length check below.
        File.Delete(picture);
        using (var game = GameProcess.Game("--folder", folder, "--screenshot", picture)) game.End();
        Assert.True(new FileInfo(picture).Length > 100_000, "The loading screen is all but empty");
        Assert.True(File.Exists(Path.Combine(folder, "log.txt")));
        Directory.Delete(folder, true);
    }
}

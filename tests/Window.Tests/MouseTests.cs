using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

public class MouseTests
{
    /// <summary>Not reported by a script, but sent by the display itself, as from a real mouse and keyboard.</summary>
    [Fact]
    public void MouseWheelAndKeysReachTheGame()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && File.Exists("/usr/bin/xdotool"), "Nobody can move the mouse here");
        using var gallery = GameProcess.Gallery("--scene", "Clicks", "--size", "1000x500");
        Assert.Equal("ready", gallery.Read());
        var place = Do("search --name Marzel getwindowgeometry").Split('\n').First(l => l.Contains("Position")).Split(' ', ',');
        var (x, y) = (int.Parse(place[^4]), int.Parse(place[^3]));

        Do($"mousemove {x + 550} {y + 200} sleep 0.1 mousedown 1 sleep 0.1 mouseup 1");
        Assert.Equal("tap 1.0 1.0", gallery.Read());
        Do("sleep 1 click 1"); // down and up at once, as a touchpad does it
        Assert.Equal("tap 1.0 1.0", gallery.Read());
        Do("mousedown 1 sleep 0.1 mousemove_relative 100 40 sleep 0.1 mouseup 1");
        Assert.Equal("drag 100 -40", gallery.Read());
        Do("click 4");
        Assert.Equal("pinch 24", gallery.Read());
        Do("type m");
        Assert.Equal("typed m", gallery.Read());
        Do("key Escape");
        gallery.End();
    }

    /// <summary>
    /// Many small displays show everything larger: the window library then counts the mouse in other steps, but only until the window's size changes.
    /// </summary>
    [Fact]
    public void OnAnEnlargedDisplayTheMousePointsWhereItIs()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && File.Exists("/usr/bin/xdotool") && File.Exists("/usr/bin/xprop"), "Nobody can enlarge the display here");
        using var watcher = Process.Start(new ProcessStartInfo("xprop", "-root -spy RESOURCE_MANAGER") { RedirectStandardOutput = true })!;
        watcher.StandardOutput.ReadLine(); // a virtual display forgets everything as soon as nobody is connected
        Run("xprop", "-root -f RESOURCE_MANAGER 8s -set RESOURCE_MANAGER \"Xft.dpi:\t144\n\"");
        try
        {
            using var gallery = GameProcess.Gallery("--scene", "Clicks", "--size", "600x400");
            Assert.Equal("ready", gallery.Read());
            int[] size = [.. Do("getdisplaygeometry").Split(' ').Select(int.Parse)];
            var (x, y, unit) = (size[0] / 2, size[1] / 2, size[1] / 10);
            Do($"mousemove {x} {y} sleep 0.5 key F11 sleep 1.5 mousemove {x + unit} {y - unit} sleep 0.1 mousedown 1 sleep 0.1 mouseup 1");
            Assert.Equal("tap 1.0 1.0", gallery.Read());
            Do("key Escape");
            gallery.End();
        }
        finally
        {
            Run("xprop", "-root -remove RESOURCE_MANAGER");
            watcher.Kill();
        }
    }

    private static string Do(string commands) => Run("xdotool", commands);

    private static string Run(string program, string arguments)
    {
        using var tool = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        var said = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        return said;
    }
}

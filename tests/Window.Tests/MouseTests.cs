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

    private static string Do(string commands)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", commands) { RedirectStandardOutput = true })!;
        var said = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        return said;
    }
}

using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Asks, before a window is opened, whether the system has what it takes: on Linux that isn't a matter of course.</summary>
internal static class Display
{
    private static readonly (string Library, string Package)[] Needed =
    [
        ("libX11.so.6", "libx11-6"), ("libXrandr.so.2", "libxrandr2"), ("libXinerama.so.1", "libxinerama1"), ("libXcursor.so.1", "libxcursor1"),
        ("libXi.so.6", "libxi6"), ("libGL.so.1", "libgl1 libglx-mesa0"),
    ];

    /// <summary>What is missing and what to do about it, or null if all is well.</summary>
    public static string? FindFault()
    {
        if (!OperatingSystem.IsLinux()) return null;
        var missing = Needed.Where(n => !NativeLibrary.TryLoad(n.Library, out _)).Select(n => n.Package).ToArray();
        if (missing.Length > 0)
            return $"The system lacks what a window needs. Install it and start the game again:\n  sudo apt-get install {string.Join(' ', missing)}";
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            return "There is no display to open a window on. Start the game from a desktop, or on a virtual screen:\n  xvfb-run -s \"-screen 0 1280x720x24\" ./play";
        return null;
    }
}

using System.Numerics;

namespace Stage;

/// <summary>What the game runs on, as far as it can be known.</summary>
public static class Machine
{
    public static string Model => "Desktop";

    public static string SystemName => Environment.OSVersion.VersionString;

    public static MachineSystem System =>
        OperatingSystem.IsWindows() ? MachineSystem.Windows : OperatingSystem.IsMacOS() ? MachineSystem.MacOS : MachineSystem.Linux;

    /// <summary>The name of the graphics card; "" while there is no window.</summary>
    public static string GraphicsCard { get; set; } = "";

    /// <summary>Programs take so much memory that the system will soon help itself.</summary>
    public static Func<bool> IsMemoryShort { get; set; } =
        static () => GC.GetGCMemoryInfo() is var memory && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes && memory.MemoryLoadBytes > 0;

    /// <summary>Who has made it, as its driver says; "" while there is no window.</summary>
    public static string GraphicsMaker { get; set; } = "";

    /// <summary>The version of OpenGL, and behind it that of the driver; "" while there is no window.</summary>
    public static string GraphicsVersion { get; set; } = "";

    /// <summary>The display on which the window was opened; null without one.</summary>
    public static DisplayFacts? Display { get; set; }

    /// <summary>How many channels its loudspeaker has; 0 without one.</summary>
    public static int SoundChannels { get; set; }

    /// <summary>Game controllers that were there when the window opened, by their names.</summary>
    public static IReadOnlyList<string> Controllers { get; set; } = [];

    /// <summary>Kinds of compressed pictures that the card can read.</summary>
    public static string PackedPictures { get; set; } = "";

    /// <summary>What its shading language can do: 35 is OpenGL 3.3, without which no window opens.</summary>
    public static int ShaderLevel => 35;
}

/// <param name="Count">How many displays there are.</param>
/// <param name="Size">In pixels.</param>
/// <param name="Millimetres">0 where it doesn't say.</param>
/// <param name="RefreshRate">Pictures a second.</param>
public sealed record DisplayFacts(int Count, Vector2 Size, Vector2 Millimetres, int RefreshRate);

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>
/// Hears what the window library has to say. When it can't open a window it says so, and then crashes in a way that nothing can catch: the
/// last moment to end with a clear message is inside this call.
/// </summary>
internal static unsafe class WindowLog
{
    /// <summary>After these it crashes: no display; no OpenGL, not the right version, no fitting kind of picture.</summary>
    private static readonly string[] Fatal = ["Failed to initialize", "Error: 65542", "Error: 65543", "Error: 65545"];

    private static string _reason = "";
    private static string _ofSound = "";

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Info); // among much else it says which graphics card there is
        Raylib.SetTraceLogCallback(&Hear);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (level < (int)TraceLogLevel.Warning)
        {
            if (Read(message, "> Renderer:") is { } card) Machine.GraphicsCard = card;
            else if (Read(message, "> Vendor:") is { } maker) Machine.GraphicsMaker = maker;
            else if (Read(message, "> Version:") is { } version) Machine.GraphicsVersion = version;
            else if (Read(message, "> Channels:") is { } channels && int.TryParse(channels.Split(' ')[^1], out var heard)) Machine.SoundChannels = heard;
            else if (message.EndsWith(" compressed textures supported", StringComparison.Ordinal) && Read(message, "GL:") is { } kind)
                Machine.PackedPictures += kind.Split(' ')[0] + " ";
            return;
        }

        if (message.StartsWith("AUDIO", StringComparison.Ordinal)) // a missing loudspeaker is reported once, by whoever looked for it
        {
            if (message != _ofSound) StageLog.Info(message);
            _ofSound = message;
            return;
        }

        const string description = "Description: ";
        var start = message.IndexOf(description, StringComparison.Ordinal);
        if (start >= 0) _reason = "\nThe system says: " + message[(start + description.Length)..];
        if (Fatal.Any(message.Contains))
        {
            Terminal.SayLast("The window could not be opened: the game needs a display and a graphics driver that knows OpenGL 3.3.\n" +
                "An update of the driver usually helps." + _reason);
            Environment.Exit(1);
        }

        if (start < 0) StageLog.Warning(message);
    }

    private static string? Read(string message, string name) =>
        message.IndexOf(name, StringComparison.Ordinal) is >= 0 and var at ? message[(at + name.Length)..].Trim() : null;
}

using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Where the game was started, if that is still there: it may be closed, or be a file on a full disk. Nobody who has something to say must suffer for that.
/// </summary>
internal static partial class Terminal
{
    private const int OfWhoStartedIt = -1;
    private const uint WithErrorSign = 0x10;

    /// <summary>On Windows, a game for players opens no terminal of its own, and must ask for the one that it was started from.</summary>
    public static void Find()
    {
        if (OperatingSystem.IsWindows() && IsMissing) AttachConsole(OfWhoStartedIt);
    }

    public static void Say(string text)
    {
        try { Console.Error.WriteLine(text); }
        catch (IOException) { }
    }

    /// <summary>Why the game ends. Who has started it with a click reads that in a window of the system.</summary>
    public static void SayLast(string text)
    {
        if (OperatingSystem.IsWindows() && IsMissing) MessageBoxW(0, text, "Marzel Match", WithErrorSign);
        else Say(text);
    }

    private static bool IsMissing => Console.OpenStandardError() == Stream.Null;

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint window, string text, string title, uint kind);
}

using Orvane.Core.QLogger;

/// <summary>
/// The program's own log: what a developer or a player with a problem should see. It never throws. The stage decides
/// where the lines go; until then they go to the error output.
/// </summary>
public static class Debug
{
    public static bool enabled = true;

    /// <summary>Receives every line: its level, its text and the exception behind it, if there is one.</summary>
    public static event Action<LogLevel, string, Exception?>? Written;

    public static void Log(object? message) => Write(LogLevel.Info, message, null);
    public static void LogError(object? message) => Write(LogLevel.Error, message, null);

    /// <summary>Reports an error that was caught, with a word about where.</summary>
    public static void LogException(Exception exception, object? context = null) => Write(LogLevel.Error, context, exception);

    private static void Write(LogLevel level, object? message, Exception? exception)
    {
        if (!enabled && level < LogLevel.Error) return;
        try
        {
            var text = message?.ToString() ?? "";
            var written = Written;
            if (written != null) written(level, text, exception);
            else Console.Error.WriteLine(exception == null ? $"{level}: {text}" : $"{level}: {text} {exception}");
        }
        catch
        {
            // A log that fails has nobody to tell.
        }
    }
}

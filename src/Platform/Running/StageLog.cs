using Orvane.Core.QLogger;

namespace Stage;

public enum LogKind
{
    Info,
    Warning,
    Error,
}

/// <summary>What the stage has to say. Someone who listens gets it (the game's log, a test); otherwise warnings and errors go to standard error.</summary>
public static class StageLog
{
    private static HashSet<string> _saidOnce = [];

    // What the game and the core library log comes out here, too, so that there is one place to listen.
    static StageLog() => Debug.Written += (level, message, error) => Write(level switch
    {
        LogLevel.Error => LogKind.Error,
        LogLevel.Warn => LogKind.Warning,
        _ => LogKind.Info,
    }, message, error);

    /// <summary>The kind, the message, and the error behind it. May be raised on any thread.</summary>
    public static event Action<LogKind, string, Exception?>? Written;

    /// <summary>The same, for whoever only looks on: what nobody else takes still goes to standard error.</summary>
    public static event Action<LogKind, string, Exception?>? Overheard;

    public static void Info(string message) => Write(LogKind.Info, message, null);

    public static void Warning(string message) => Write(LogKind.Warning, message, null);

    public static void Error(string message, Exception? error = null) => Write(LogKind.Error, message, error);

    /// <summary>A warning that would otherwise come back with every frame.</summary>
    public static void WarnOnce(string message)
    {
        lock (_saidOnce)
            if (!_saidOnce.Add(message)) return;
        Warning(message);
    }

    private static void Write(LogKind kind, string message, Exception? error)
    {
        Overheard?.Invoke(kind, message, error);
        if (Written is { } listeners) listeners(kind, message, error);
        else if (kind != LogKind.Info) Console.Error.WriteLine(error == null ? $"{kind}: {message}" : $"{kind}: {message}\n{error}");
    }
}

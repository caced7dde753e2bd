using Orvane.Core.QLogger;

namespace Orvane.Glenmark.DLC;

/// <summary>Keeps the lines of threads that work side by side apart: each thread may set the key under which it writes.</summary>
public abstract class ThreadedLogger(object defaultLoggingKey) : ILogger
{
    [ThreadStatic] private static object? _currentLoggingKey;

    public object DefaultLoggingKey { get; } = defaultLoggingKey;

    /// <summary>This thread's own; without one it writes under the default key.</summary>
    public static object? CurrentLoggingKey
    {
        get => _currentLoggingKey;
        set => _currentLoggingKey = value;
    }

    public virtual void Log(LogLevel level, string? message) => ForThisThread().Log(level, message);
    public virtual void Log(LogLevel level, string format, params object?[] arguments) => ForThisThread().Log(level, format, arguments);

    public abstract ILogger GetOrCreateLoggerForThread(object loggingKey);

    private ILogger ForThisThread() => GetOrCreateLoggerForThread(CurrentLoggingKey ?? DefaultLoggingKey);
}

namespace Orvane.Core.QLogger;

/// <summary>
/// A type's own logger. The operations here discard what they are given and cost nothing: who wants output writes to
/// <see cref="Instance"/>.
/// </summary>
public static class Log<T>
{
    private static readonly LoggerBase _log = LoggerFactory.Instance.ForType<T>();

    public static LoggerBase Instance => _log;

    public static void Trace(string message) { }
    public static void Trace<T1>(string message, T1 first) { }
    public static void Trace<T1, T2>(string message, T1 first, T2 second) { }
    public static void Trace<T1, T2, T3>(string message, T1 first, T2 second, T3 third) { }
    public static void TraceParams(string message, params object?[] arguments) { }
    public static void Trace(Exception exception, string message) { }
    public static void Trace<T1>(Exception exception, string message, T1 first) { }
    public static void Trace<T1, T2>(Exception exception, string message, T1 first, T2 second) { }
    public static void Trace<T1, T2, T3>(Exception exception, string message, T1 first, T2 second, T3 third) { }
    public static void TraceParams(Exception exception, string message, params object?[] arguments) { }

    public static void Debug(string message) { }
    public static void Debug<T1>(string message, T1 first) { }
    public static void Debug<T1, T2>(string message, T1 first, T2 second) { }
    public static void Debug<T1, T2, T3>(string message, T1 first, T2 second, T3 third) { }
    public static void DebugParams(string message, params object?[] arguments) { }
    public static void Debug(Exception exception, string message) { }
    public static void Debug<T1>(Exception exception, string message, T1 first) { }
    public static void Debug<T1, T2>(Exception exception, string message, T1 first, T2 second) { }
    public static void Debug<T1, T2, T3>(Exception exception, string message, T1 first, T2 second, T3 third) { }
    public static void DebugParams(Exception exception, string message, params object?[] arguments) { }

    public static void Info(string message) { }
    public static void Info<T1>(string message, T1 first) { }
    public static void Info<T1, T2>(string message, T1 first, T2 second) { }
    public static void Info<T1, T2, T3>(string message, T1 first, T2 second, T3 third) { }
    public static void InfoParams(string message, params object?[] arguments) { }
    public static void Info(Exception exception, string message) { }
    public static void Info<T1>(Exception exception, string message, T1 first) { }
    public static void Info<T1, T2>(Exception exception, string message, T1 first, T2 second) { }
    public static void Info<T1, T2, T3>(Exception exception, string message, T1 first, T2 second, T3 third) { }
    public static void InfoParams(Exception exception, string message, params object?[] arguments) { }

    public static void Warn(string message) { }
    public static void Warn<T1>(string message, T1 first) { }
    public static void Warn<T1, T2>(string message, T1 first, T2 second) { }
    public static void Warn<T1, T2, T3>(string message, T1 first, T2 second, T3 third) { }
    public static void WarnParams(string message, params object?[] arguments) { }
    public static void Warn(Exception exception, string message) { }
    public static void Warn<T1>(Exception exception, string message, T1 first) { }
    public static void Warn<T1, T2>(Exception exception, string message, T1 first, T2 second) { }
    public static void Warn<T1, T2, T3>(Exception exception, string message, T1 first, T2 second, T3 third) { }
    public static void WarnParams(Exception exception, string message, params object?[] arguments) { }

    public static void Error(string message) { }
    public static void Error<T1>(string message, T1 first) { }
    public static void Error<T1, T2>(string message, T1 first, T2 second) { }
    public static void Error<T1, T2, T3>(string message, T1 first, T2 second, T3 third) { }
    public static void ErrorParams(string message, params object?[] arguments) { }
    public static void Error(Exception exception, string message) { }
    public static void Error<T1>(Exception exception, string message, T1 first) { }
    public static void Error<T1, T2>(Exception exception, string message, T1 first, T2 second) { }
    public static void Error<T1, T2, T3>(Exception exception, string message, T1 first, T2 second, T3 third) { }
    public static void ErrorParams(Exception exception, string message, params object?[] arguments) { }

    public static void LogLevel(LogLevel level, string message, params object?[] arguments) { }
    public static void LogLevel(LogLevel level, Exception? exception, string message, params object?[] arguments) { }
}

namespace Orvane.Core.QLogger;

/// <summary>
/// A type's own logger. The operations here discard what they are given and cost nothing: who wants output writes to
/// <see cref="Instance"/>.
/// </summary>
public static class Log<T>
{
    private static readonly LoggerBase _log = LoggerFactory.Instance.ForType<T>();

    public static LoggerBase Instance => _log;

    public static void Info(string message) { }
    public static void Info<T1>(string message, T1 first) { }
    public static void Info<T1, T2>(string message, T1 first, T2 second) { }
    public static void Info<T1, T2, T3>(string message, T1 first, T2 second, T3 third) { }
    public static void Info(Exception exception, string message) { }
    public static void Info<T1>(Exception exception, string message, T1 first) { }
    public static void Info<T1, T2>(Exception exception, string message, T1 first, T2 second) { }
    public static void Info<T1, T2, T3>(Exception exception, string message, T1 first, T2 second, T3 third) { }

    public static void Error(string message) { }
    public static void Error<T1>(string message, T1 first) { }
    public static void Error<T1, T2>(string message, T1 first, T2 second) { }
    public static void Error<T1, T2, T3>(string message, T1 first, T2 second, T3 third) { }
    public static void Error(Exception exception, string message) { }
    public static void Error<T1>(Exception exception, string message, T1 first) { }
    public static void Error<T1, T2>(Exception exception, string message, T1 first, T2 second) { }
    public static void Error<T1, T2, T3>(Exception exception, string message, T1 first, T2 second, T3 third) { }
}

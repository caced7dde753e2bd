using Orvane.Core.QLogger;

namespace Orvane.Glenmark.DLC;

/// <summary>One operation for each level. Without a logger they do nothing.</summary>
public static class ILoggerExtensions
{
    public static void Trace(this ILogger? logger, string text) => logger?.Log(LogLevel.Trace, text);
    public static void Trace(this ILogger? logger, string format, params object?[] arguments) => logger?.Log(LogLevel.Trace, format, arguments);
    public static void Info(this ILogger? logger, string text) => logger?.Log(LogLevel.Info, text);
    public static void Info(this ILogger? logger, string format, params object?[] arguments) => logger?.Log(LogLevel.Info, format, arguments);
    public static void Warn(this ILogger? logger, string text) => logger?.Log(LogLevel.Warn, text);
    public static void Warn(this ILogger? logger, string format, params object?[] arguments) => logger?.Log(LogLevel.Warn, format, arguments);
    public static void Error(this ILogger? logger, string text) => logger?.Log(LogLevel.Error, text);
    public static void Error(this ILogger? logger, string format, params object?[] arguments) => logger?.Log(LogLevel.Error, format, arguments);
}

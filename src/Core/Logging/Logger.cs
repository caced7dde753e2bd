using System.Globalization;

namespace Orvane.Core.QLogger;

/// <summary>A named source of log messages. Where they go is decided by <see cref="LoggerRules"/>.</summary>
public abstract class LoggerBase(string name) : IDisposable
{
    public string Name { get; } = name;

    public abstract void Log(LogLevel level, string message, Exception? exception = null);
    public void Debug(string message, params object?[] arguments) => Log(LogLevel.Debug, Text(message, arguments));
    public void Info(string message, params object?[] arguments) => Log(LogLevel.Info, Text(message, arguments));
    public void Warn(string message, params object?[] arguments) => Log(LogLevel.Warn, Text(message, arguments));
    public void Error(string message, params object?[] arguments) => Log(LogLevel.Error, Text(message, arguments));
    public void Error(Exception exception, string message, params object?[] arguments) => Log(LogLevel.Error, Text(message, arguments), exception);

    public virtual void Dispose() => GC.SuppressFinalize(this);

    private static string Text(string message, object?[] arguments) =>
        arguments.Length == 0 ? message : string.Format(CultureInfo.InvariantCulture, message, arguments);
}

public sealed class Logger(string name) : LoggerBase(name)
{
    public override void Log(LogLevel level, string message, Exception? exception = null) =>
        LoggerRules.Write(level, Name, message, exception);
}

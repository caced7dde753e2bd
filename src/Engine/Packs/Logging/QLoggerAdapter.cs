using Orvane.Core.QLogger;

namespace Orvane.Glenmark.DLC;

/// <summary>Keeps the framework's many lines out of the game's log: what matters there, the game says itself.</summary>
public class QLoggerAdapter : ILogger
{
    public void Log(string? text) { }
    public void Log(LogLevel level, string? message) { }
    public void Log(LogLevel level, string format, params object?[] arguments) { }
}

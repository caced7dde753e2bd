namespace Orvane.Core.QLogger;

/// <summary>A place that log messages are written to.</summary>
public interface IAppender
{
    void WriteMessage(LogLevel level, string loggerName, string text, Exception? exception);
}

using Orvane.Core.QLogger;
using Stage;

namespace Orvane.Core.OstelUtil;

/// <summary>Passes what the stage says on to an appender, as if a logger of that name had said it.</summary>
/// <param name="preventRecursion">Leaves out what loggers have brought to the stage: the appender has it from them.</param>
public sealed class LogCallbackForwarder(IAppender appender, string loggerName, bool preventRecursion = true)
{
    public void Handler(LogKind kind, string message, Exception? error)
    {
        if (preventRecursion && LoggerRules.IsWriting) return;
        appender.WriteMessage(kind switch
        {
            LogKind.Error => LogLevel.Error,
            LogKind.Warning => LogLevel.Warn,
            _ => LogLevel.Info,
        }, loggerName, message, error);
    }
}

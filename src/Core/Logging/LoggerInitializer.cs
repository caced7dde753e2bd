using System.Collections;

namespace Orvane.Core.QLogger;

public static class LoggerInitializer
{
    /// <summary>
    /// Registers the appenders, and sends to "splunk" every error and, from the lower levels on, what the patterns ask
    /// for. The other two wait for a rule that names them.
    /// </summary>
    public static void RegisterAppenders(IAppender splunk, IAppender console, IAppender gameDebugConsole, Func<LogLevel, string> namePattern)
    {
        LoggerRules.RegisterAppender("splunk", splunk);
        LoggerRules.RegisterAppender("console", console);
        LoggerRules.RegisterAppender("game_debug_console", gameDebugConsole);
        LoggerRules.Set(
            new LoggerRule(LogLevel.Error, ".*", "splunk"),
            new LoggerRule(LogLevel.Warn, namePattern(LogLevel.Warn), "splunk"),
            new LoggerRule(LogLevel.Info, namePattern(LogLevel.Info), "splunk"),
            new LoggerRule(LogLevel.Debug, namePattern(LogLevel.Debug), "splunk"),
            new LoggerRule(LogLevel.Trace, namePattern(LogLevel.Trace), "splunk"));
    }

    /// <summary>Logging's place in the start-up order. It has nothing left to do there.</summary>
    public static IEnumerator StartupInitializer()
    {
        yield break;
    }
}

using System.Globalization;
using Orvane.Core.QLogger;

/// <summary>Files what the game and its services log into <see cref="InGameConsoleDebugLog"/>. May be called on any thread.</summary>
public sealed class InGameConsoleAppender : IAppender
{
    public const string Name = "game_debug_console";

    public void WriteMessage(LogLevel level, string loggerName, string text, Exception? exception)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss.fff} [{loggerName}] {text}");
        if (exception != null) line += $"\n{exception}";
        switch (level)
        {
            case LogLevel.Error: InGameConsoleDebugLog.AddErrorLog(line); break;
            case LogLevel.Warn: InGameConsoleDebugLog.AddWarningLog(line); break;
            default: InGameConsoleDebugLog.AddDebugLog(line); break;
        }
    }
}

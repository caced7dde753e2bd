using Orvane.Core.OstelUtil;
using Orvane.Core.QLogger;

/// <summary>
/// Wakes what helps makers while the game runs: F1 opens the console, F2 the menu, F3 says how the level plays. Only builds for developers have any of it.
/// </summary>
public sealed class DeveloperTools : Component
{
    private LogCallbackForwarder _stageLog = null!;
    private JXDebugConsole _console = null!;
    private DebugMenu _menu = null!;
    private LevelTuningBehaviour _tuning = null!;

    protected override void OnCreated()
    {
        _console = Object.GetOrAdd<JXDebugConsole>();
        _menu = Object.GetOrAdd<DebugMenu>();
        _tuning = Object.GetOrAdd<LevelTuningBehaviour>();
        Object.GetOrAdd<ErrorMark>();
        var appender = new InGameConsoleAppender();
        _stageLog = new LogCallbackForwarder(appender, "game");
        StageLog.Overheard += _stageLog.Handler;
        LoggerRules.RegisterAppender(InGameConsoleAppender.Name, appender);
        LoggerRules.Add(new LoggerRule(LogLevel.Info, ".*", InGameConsoleAppender.Name));
        GameWatch.Begin();
        ConsoleWords.Teach();
    }

    protected override void OnDestroyed() => StageLog.Overheard -= _stageLog.Handler;

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.F1)) _console.IsOpen = !_console.IsOpen;
        if (Input.WasPressed(Key.F2)) _menu.IsOpen = !_menu.IsOpen;
        if (Input.WasPressed(Key.F3)) _tuning.IsOpen = !_tuning.IsOpen;
    }
}

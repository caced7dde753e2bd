using Orvane.Core.QLogger;

/// <summary>
/// Wakes what helps makers while the game runs: F1 opens the console, F2 the menu, F3 says how the level plays. Only builds for developers have any of it.
/// </summary>
public sealed class DeveloperTools : Component
{
    private readonly InGameConsoleAppender _appender = new();
    private JXDebugConsole _console = null!;
    private DebugMenu _menu = null!;
    private LevelTuningBehaviour _tuning = null!;

    protected override void OnCreated()
    {
        _console = Object.GetOrAdd<JXDebugConsole>();
        _menu = Object.GetOrAdd<DebugMenu>();
        _tuning = Object.GetOrAdd<LevelTuningBehaviour>();
        Object.GetOrAdd<ErrorMark>();
        StageLog.Overheard += _appender.Hear;
        LoggerRules.RegisterAppender(InGameConsoleAppender.Name, _appender);
        LoggerRules.Add(new LoggerRule(LogLevel.Info, ".*", InGameConsoleAppender.Name));
        GameWatch.Begin();
        ConsoleWords.Teach();
    }

    protected override void OnDestroyed() => StageLog.Overheard -= _appender.Hear;

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.F1)) _console.IsOpen = !_console.IsOpen;
        if (Input.WasPressed(Key.F2)) _menu.IsOpen = !_menu.IsOpen;
        if (Input.WasPressed(Key.F3)) _tuning.IsOpen = !_tuning.IsOpen;
    }
}

/// <summary>The board's switches hold for this level and the next ones.</summary>
public static class BoardEntries
{
    [DebugMenuCallable("Colours that come next")]
    public static bool ShowsPreview
    {
        get => DevAiPlayManager.Instance.OrNull()?.ShowDropPreview == true;
        set => DebugMenu.Tell($"set ShowPreview {value}");
    }

    [DebugMenuCallable("What the simulator thinks")]
    public static bool ShowsHelp
    {
        get => DevAiPlayManager.Instance.OrNull()?.ShowSimulationRackHelp == true;
        set => DebugMenu.Tell($"set ShowSimHelp {value}");
    }

    [DebugMenuCallable("Keep the moves in a file")]
    public static bool LogsMoves
    {
        get => DevAiPlayManager.IsOn("LogMoves");
        set => DebugMenu.Tell($"set LogMoves {value}");
    }

    [DebugMenuCallable("Another board of this level")]
    public static void Again() => JXGlobals.GetManager<DevLoadingManager>()?.DevRestartCurrentlLevel(true);

    [DebugMenuCallable("The same board and moves again")]
    public static void Replay() => DebugMenu.Tell("replay");

    [DebugMenuCallable("Five more moves")]
    public static void AddMoves() => GameSession.Rack.OrNull()?.WinLose.AddMoves(5);

    [DebugMenuCallable("No more moves")]
    public static void TakeMoves()
    {
        if (GameSession.Rack.OrNull() is { } rack) rack.WinLose.AddMoves(1 - rack.WinLose.GetMovesRemaining());
    }
}

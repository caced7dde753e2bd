using System.Globalization;

/// <summary>Values of the running game that makers keep asking for, on the console's last page.</summary>
public sealed class GameWatch(string name, Func<object?> value) : WatchVar(name)
{
    public static void Begin()
    {
        if (All.Count > 0) return;
        _ = new GameWatch("place", static () => JXGameStateManager.Instance.OrNull()?.CurrentState.OrNull()?.GetType().Name);
        _ = new GameWatch("dialogs", static () => JXUIManager.Instance.OrNull()?.ActiveDialogCount);
        _ = new GameWatch("lesson", static () =>
            JXQuestManager.Instance.OrNull()?.GetAllQuests().Find(static quest => quest is { isFTUE: true, IsActive: true })?.id);
        _ = new GameWatch("level", static () => GameSession.GetLevelNameHint() is { Length: > 0 } name ? name : null);
        _ = new GameWatch("moves left", static () => GameSession.Rack.OrNull()?.WinLose.GetMovesRemaining());
        _ = new GameWatch("goals", static () => GameSession.Rack.OrNull()?.WinLose.DevGetSummary());
        _ = new GameWatch("first star", static () => GameSession.Rack.OrNull()?._score.CalculateStar1().ToString("P0", CultureInfo.InvariantCulture));
        _ = new GameWatch("actions", static () => GameSession.Rack.OrNull()?.ActionManager.activeActions.Count);
        _ = new GameWatch("frame ms", static () => (StageClock.PictureTime * 1000).ToString("0.0", CultureInfo.InvariantCulture));
        _ = new GameWatch("batches", static () => Painter.LastBatches);
        _ = new GameWatch("quads", static () => Painter.LastQuads);
        _ = new GameWatch("memory MB", static () => GC.GetTotalMemory(false) >> 20);
    }

    public override object GetValue() => value() ?? "-";
}

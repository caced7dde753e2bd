using System.Collections;

/// <summary>
/// Moves that come in the middle of a level fly from where the player got them to their counter, which shows them when they land. The board has them at once:
/// it waits for no flight, and none can lose them.
/// </summary>
public sealed class BoostBarAddMovesEffect : PreLevelAddMovesEffect
{
    private static Vector3? _start;

    public GameHudClass Counter = null!;

    protected override Vector3 Start => _start ?? base.Start;

    /// <summary>The next ones come from there, even if it has closed by then.</summary>
    public static void StartFrom(SceneObject place) => _start = PlaceOnScreen(place);

    public override void IncreaseMoves()
    {
        (_addMovesOnDestroy, Counter.MovesOnTheirWay, _start) = (false, 0, null);
        if (_rack.Exists()) Counter.OnMovesChanged(_rack.WinLose.GetMovesRemaining());
    }

    /// <summary>What gave them may still play on the board.</summary>
    protected override IEnumerator WaitForScreen()
    {
        while (_rack.Exists() && JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true) yield return null;
    }

    protected override void OnEnabled() => RackNotifications.Shown.MovesGiven += Send;

    protected override void OnDisabled()
    {
        RackNotifications.Shown.MovesGiven -= Send;
        CutShort();
    }

    private void Send(int moves)
    {
        Counter.MovesOnTheirWay += moves;
        AddMoves(moves);
    }
}

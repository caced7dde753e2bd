/*
 * Plays one turn for the opponent. It waits until no shuffle is running, has RackAnalyze pick a
 * move, and then acts it out as a swap or a drag. Both raise the same kind of signs as they go,
 * queue the finger as a child action, and leave the real move to a separate action queued without
 * a parent. Without a usable move the turn end is queued instead.
 */
using System.Collections;

namespace CoreRack;

/// <summary>
/// The opponent thinks, shows his move with his finger, and makes it just as the player would. Whoever finds none passes.
/// </summary>
public sealed class RackActionTheirTurn : RackAction
{
    private const int LongestLine = 100;
    private const float PassDelay = 0.5f;
    private const float BonusPace = 0.25f;

    private float _turnWait;
    private float _selectWait;
    private float _dragWait;
    private float _randomness;
    private DragPrizedFruitSystem _pfSystem = null!;

    public static RackActionTheirTurn? QueueAction(Rack rack, RackAction? parent) =>
        rack.OrNull() is { IsInVersusLevel: true } ? rack.ActionManager.QueueAction<RackActionTheirTurn>(parent) : null;

    protected override void Setup()
    {
        base.Setup();
        _turnWait = CoreRackSettings.GetSetting("Their_Turn_Wait_VS");
        _selectWait = CoreRackSettings.GetSetting("Select_Wait_VS");
        _dragWait = CoreRackSettings.GetSetting("Drag_Wait_VS");
        _randomness = CoreRackSettings.GetSetting("Randomness_VS");
        _pfSystem = new DragPrizedFruitSystem(rack);
    }

    protected override IEnumerator DoAction()
    {
        while (rack.Locks.isSpecificTypeLocked(GameBusyLockManager.LockType.Shuffling)) yield return null;
        // Built only after the shuffling lock is gone, as moves found on the earlier board might
        // no longer exist.
        var analyze = new RackAnalyze(rack);
        analyze.FindAllPotentialMovesOnRack(LongestLine, 0);
        var move = analyze.PickBestMove(_randomness, new RackAnalyze.MoveScoreWeights(RackAnalyze.AnalyzeRackType.Versus));
        // A move needs two cells at least, since Swap reads cells[1] and Drag begins at the first
        // and goes on to the rest.
        if (move is { _motion: { Count: > 1 } cells })
        {
            // With a wait of 1.2 seconds a bonus turn starts after .3. Setup reads the setting
            // again for each action, so the shorter wait doesn't carry over.
            if (rack.Tiles.BonusTurnActive) _turnWait *= BonusPace;
            yield return new WaitForSeconds(_turnWait);
            if (move._moveType == AnalyzePotentialMoveInfo.MoveType.Swap) yield return Swap(cells);
            else yield return Drag(cells);
        }
        else
        {
            RackActionTurnEnd.QueueAction(rack, null, PassDelay);
        }

        OnActionComplete();
    }

    private IEnumerator Swap(List<Vector2> cells)
    {
        rack.Signs.RaiseCellChosen(cells[0]);
        // The finger isn't waited for here: it moves while this routine goes on with its own
        // delays.
        RackActionAnimateHand.QueueAction(rack, this, cells);
        yield return new WaitForSeconds(_selectWait);
        _actionMgr.Queue(new RackActionExecuteSwap(cells[0], cells[1]));
        rack.Signs.RaiseChoiceUndone();
        rack.Signs.RaiseChoiceEnded();
    }

    private IEnumerator Drag(List<Vector2> cells)
    {
        var selection = rack.Selection;
        // The shared selection is filled cell by cell, as what follows reads it. It must start out
        // empty, or remains of an earlier choice would join the chain.
        selection.Clear();
        selection.Points.Add(cells[0]);
        rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Selection));
        RackActionAnimateHand.QueueAction(rack, this, cells);
        yield return new WaitForSeconds(_selectWait);
        foreach (var cell in cells[1..])
        {
            // The point has to be added first, because the splitter update and the pings work from
            // the selection as it stands.
            selection.Points.Add(cell);
            _pfSystem.ProcessDraggedPrizedFruits();
            rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Selection));
            if (rack.SplitterSystem?.UpdateFromSelection(true, true) == true) rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Splitter));
            yield return new WaitForSeconds(_dragWait);
        }

        rack.ClearCellIndicators();
        _pfSystem.HandleDragChainPrizedFruits();
        // The action gets the list of cells rather than the selection, so the selection can be
        // cleared below.
        _actionMgr.QueueAction<RackActionPlayDrag>(null, cells);
        // Reads the count, so it has to come before the selection is cleared.
        rack.Signs.RaiseChoiceUndone(selection.Count);
        rack.Signs.RaiseChoiceEnded();
        selection.Clear();
    }
}

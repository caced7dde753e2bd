using System.Collections;

namespace CoreRack;

/// <summary>Ends one piece: it counts for its goal, and flies there or shrinks away.</summary>
public sealed class RackActionPopFruit(RackPiece piece) : RackActionBaseFruitUtil
{
    private const float Shrink = 0.5f;
    private const float ShrinkOfContainer = 0.05f;

    private RackTarget? _target;

    internal override void Prepare() => _target = FindGoal(piece);

    protected override IEnumerator DoAction()
    {
        if (!piece.IsThere || !RemovePieceFromRack())
        {
            OnActionComplete();
            yield break;
        }

        var wasSplitterTriggered = piece.WasSplitterTriggered;
        var leaving = LeaveBoard();
        var isLeaving = leaving.MoveNext(); // who hears of it finds it popped
        rack.Notifications.RaiseFruitConsumed(piece);
        rack.Notifications.RaiseRackItemPop(rack.CollapseCountThisTurn, wasSplitterTriggered);
        for (; isLeaving; isLeaving = leaving.MoveNext()) yield return leaving.Current;
    }

    /// <summary>What a special has claimed stays; what is frozen loses a layer and stays, too.</summary>
    private bool RemovePieceFromRack()
    {
        if (piece.ClaimedBySuperLevel != 0) return true;
        if (!piece.IsConsumeable())
        {
            if (piece.FrostCount > 0) piece.BreakFrostLayer();
            return false;
        }

        return rack.PieceManager.RemovePiece(piece, "");
    }

    private IEnumerator LeaveBoard()
    {
        if (piece.ClaimedBySuperLevel != 0)
        {
            if (piece.ClaimedBySuperLevel == 1)
            {
                piece.Pop();
                piece.ClaimedBySuperLevel = 2;
            }

            OnActionComplete();
            yield break;
        }

        if (piece.IsThere)
        {
            ProcessConsumeWinCondition();
            piece.SeenFruit.OrNull()?.DestroyGravityEffect();
            piece.Pop();
            if (FliesToGoal())
            {
                rack.FlyToTargets.Add(piece);
                FlyToSequenceCoroutine(piece, _target, 0, 1, 0, 0, 0, OnFlyToComplete);
                OnActionComplete();
                yield break;
            }

            for (var shrinking = ShrinkAndDestroyFruit(piece, piece.isPieceBarrel || piece.isPieceDragger ? ShrinkOfContainer : Shrink, false, false); shrinking.MoveNext();) yield return shrinking.Current;
            if (_target != null && !rack.IsSimulating) rack.Signs.RaiseGoalFed(_target);
        }

        Finish();
        OnActionComplete();
    }

    private bool FliesToGoal() =>
        (piece.WasTriggeredBySuper || piece.PopDelay != 0) && !piece.isPiecePaintFruit
        && _target is { } target && target.PanelIndex == rack.RackDef.CurrentPanel
        && (target.Goal > 0 || target.CollectMethod != RackTarget.CollectType.None || target.bIsFakeTarget);

    private void ProcessConsumeWinCondition()
    {
        if (_target == null || !piece.IsConsumeable()) return;
        var value = piece.GetFinalCollectableValue();
        if (_target.CollectedCount < _target.Goal && _target.IsWinCondition) rack.RackDef.TargetManager._collectCleared += value;
        _target.CollectedCount += value;
    }

    private void OnFlyToComplete(RackItem_FlyToTarget.Info flight) => Finish();

    private void Finish() => piece.Destroy(0);
}

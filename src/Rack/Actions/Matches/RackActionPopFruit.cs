using System.Collections;

namespace CoreRack;

/// <summary>Ends one piece: it counts for its goal, and flies there or shrinks away.</summary>
public sealed class RackActionPopFruit : RackActionBaseFruitUtil
{
    private const float Shrink = 0.5f;
    private const float ShrinkOfContainer = 0.05f;

    private RackTarget? _target;
    private RackPiece? _piece;

    public override void InitParams(object?[] args)
    {
        _piece = args[0] as RackPiece;
        if (_piece != null) _target = FindGoal(_piece);
    }

    protected override IEnumerator DoAction()
    {
        if (_piece == null || !_piece.fruit.Exists() || !RemovePieceFromRack())
        {
            OnActionComplete();
            yield break;
        }

        var wasSplitterTriggered = _piece.WasSplitterTriggered;
        switch (_piece.ClaimedBySuperLevel)
        {
            case 0:
                StartRoutine(DoPopProcess(_piece));
                break;
            case 1:
                _piece.Pop();
                _piece.ClaimedBySuperLevel = 2;
                OnActionComplete();
                break;
            default:
                OnActionComplete();
                break;
        }

        rack.Notifications.RaiseFruitConsumed(_piece);
        rack.Notifications.RaiseRackItemPop(rack.CollapseCountThisTurn, wasSplitterTriggered);
    }

    /// <summary>What a special has claimed stays; what is frozen loses a layer and stays, too.</summary>
    private bool RemovePieceFromRack()
    {
        if (_piece!.ClaimedBySuperLevel != 0) return true;
        if (!_piece.IsConsumeable())
        {
            if (_piece.FrostCount > 0) _piece.BreakFrostLayer();
            return false;
        }

        return rack.PieceManager.RemovePiece(_piece, "");
    }

    private IEnumerator DoPopProcess(RackPiece piece)
    {
        if (piece.fruit.OrNull() is { } fruit)
        {
            ProcessConsumeWinCondition(piece);
            fruit.DestroyGravityEffect();
            piece.Pop();
            if (FliesToGoal(piece, fruit))
            {
                rack.FlyToTargets.Add(fruit);
                FlyToSequenceCoroutine(fruit, _target, 0, 1, 0, 0, 0, OnFlyToComplete);
                OnActionComplete();
                yield break;
            }

            yield return ShrinkAndDestroyFruit(fruit, piece.isPieceBarrel || piece.isPieceDragger ? ShrinkOfContainer : Shrink, false, false);
            if (_target != null && !rack.IsSimulating) rack.Signs.RaiseGoalFed(_target);
        }

        Finish(piece);
        OnActionComplete();
    }

    private bool FliesToGoal(RackPiece piece, Fruit fruit) =>
        (piece.WasTriggeredBySuper || fruit.PopDelay != 0) && !piece.isPiecePaintFruit
        && _target is { } target && target.PanelIndex == rack.RackDef.CurrentPanel
        && (target.Goal > 0 || target.CollectMethod != RackTarget.CollectType.None || target.bIsFakeTarget);

    private void ProcessConsumeWinCondition(RackPiece piece)
    {
        if (_target == null || !piece.IsConsumeable()) return;
        var value = piece.GetFinalCollectableValue();
        if (_target.CollectedCount < _target.Goal && _target.IsWinCondition) rack.RackDef.TargetManager._collectCleared += value;
        _target.CollectedCount += value;
    }

    private void OnFlyToComplete(RackItem_FlyToTarget.Info flight)
    {
        if (_piece != null) Finish(_piece);
    }

    private void Finish(RackPiece piece)
    {
        if (piece.fruit.Exists()) rack.FlyToTargets.Remove(piece.fruit);
        piece.Destroy(0);
    }
}

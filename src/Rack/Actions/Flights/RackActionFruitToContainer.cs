using System.Collections;

namespace CoreRack;

/// <summary>
/// Takes one piece off the board and lets it fly into a container, or to somebody who waits for it beside the board. Pieces that go off instead, or
/// are held by frost, stay.
/// </summary>
/// <param name="container">None for a flight to whom the goal belongs.</param>
/// <param name="isDrag">It comes from a line that the player has drawn.</param>
/// <param name="destroyAtDestination">If not, it is seen in its container until somebody destroys it.</param>
/// <param name="callback">The piece has arrived, or it doesn't fly.</param>
/// <param name="effectDelay">It is chosen first, and so many seconds later it leaves.</param>
/// <param name="isFetched">Something comes from the container to choose it.</param>
public sealed class RackActionFruitToContainer(RackPiece piece, RackPiece? container, bool isDrag = false, bool destroyAtDestination = true,
    RackActionFruitToContainer.OnCompleteCallbackHandler? callback = null, float? effectDelay = null, bool isFetched = true) : RackActionBaseFruitUtil
{
    public delegate void OnCompleteCallbackHandler(RackActionFruitToContainer action);

    public RackPiece Piece => piece;

    /// <summary>It stays where it is.</summary>
    public bool SkipPiece { get; private set; }

    protected override IEnumerator DoAction()
    {
        if (container != null && effectDelay is { } delay)
        {
            if (isFetched) yield return new FetchFlight(container, piece).Fly(rack);
            rack.Signs.RaisePieceAwaited(piece, true);
            for (; delay > 0; delay -= Time.deltaTime) yield return null;
            rack.Signs.RaisePieceAwaited(piece, false);
        }

        if (piece.IsThere)
        {
            React();
            yield return ProcessPiece();
            SkipPiece |=
                !piece.IsThere || piece.WasTriggered || piece.isPiecePrizedFruit || piece.isPieceDragger || piece is { isPieceBarrel: true, FoodIndex: not -1 };
        }

        if (SkipPiece)
        {
            SkipPieceExit();
        }
        else if (piece.IsThere)
        {
            piece.Pop();
            var goal = rack.isDragOnlyLevel() ? rack.FindTargetForScoring(piece) : null;
            if (goal is { FlyToUI.Length: > 0 })
            {
                FlyToSequenceCoroutine(piece, goal, 0, 0, 0, 0, 100, _ => Completed());
                yield break;
            }

            LeaveCell();
            yield return new ContainerFlight(piece, container, goal, isDrag).Fly(rack);
            Completed();
        }
        else
        {
            Completed();
        }
    }

    /// <summary>Frost, and pieces that go off on their own, keep it from flying.</summary>
    private void React()
    {
        if (piece.FrostCount < 1) rack.UseMud(piece.Position);
        else SkipPiece = true;
        if (piece.isPieceFrog) TriggerInstead();
        else if (piece.isPiecePaintFruit) TriggerLater(RackEnums.MatchType.ComboBarrelToFruit);
        else if (piece.isPieceSeeker) TriggerLater(RackEnums.MatchType.ComboSeekerToFruit);
        else if (!SkipPiece && piece is RackPieceGrowCrop crop && !crop.IsInFinalState()) TriggerInstead();
        if (!SkipPiece || piece.isPieceFrog) rack.Notifications.RaisePieceTriggered(this, piece);
        piece.PopDelay = 0;
        if (!piece.isPiecePrizedFruit) piece.IsBlockedBySprings = true;
        piece.PieceMatchHint = null;
    }

    private void TriggerLater(RackEnums.MatchType shape)
    {
        piece.ClaimedBySuperLevel = 0;
        piece.PopDelay += rack.ShapeDelay.GetDelay(ShapeDelay.DelayType.Stage, shape);
        TriggerInstead();
    }

    private void TriggerInstead()
    {
        piece.Trigger(this, false);
        SkipPiece = true;
    }

    /// <summary>Clears the piece like a match of its own. While it is claimed, only its surroundings feel that.</summary>
    private IEnumerator ProcessPiece()
    {
        var isClaimed = !piece.isPiecePrizedFruit && !piece.isPiecePaintFruit;
        if (isClaimed && piece.ClaimedBySuperLevel == 0) piece.ClaimedBySuperLevel = 1;
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(this, piece, false, isDrag, false, true));
        if (isDrag && piece is RackPiecePrizedFruit prized && container is { IsThere: true, isPieceBarrel: true }) prized.UsesRemaining = 2;
        if (isClaimed && piece.IsThere) piece.ClaimedBySuperLevel = 1;
    }

    private void SkipPieceExit()
    {
        if (piece.IsThere)
        {
            piece.PieceMatchHint = null;
            piece.ClaimedBySuperLevel = 0;
        }

        callback?.Invoke(this);
        OnActionComplete();
    }

    private void LeaveCell()
    {
        rack.Notifications.RaiseAudio("FruitLaunch");
        if (!piece.WasScored)
        {
            rack.PopCellMud(piece.Position);
            RackActionCaptureTile.QueueAction(rack, null, piece.Position);
            RackActionUpdatePathTiles.QueueAction(rack, null, piece);
        }

        TakeSugar(piece);
    }

    private void Completed()
    {
        if (piece is { IsThere: true, RackTarget.IsLumaraTarget: true }) rack.Host.Legends?.IncrementLegendMeter();
        callback?.Invoke(this);
        if (destroyAtDestination && piece.IsThere) piece.Destroy(0);
        rack.Notifications.RaiseAudio("FruitLand");
        OnActionComplete();
    }
}

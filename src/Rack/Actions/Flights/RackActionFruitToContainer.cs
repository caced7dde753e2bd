using System.Collections;

namespace CoreRack;

/// <summary>
/// Takes one piece off the board and lets it fly into a container, or to somebody who waits for it beside the board. Pieces that go off instead, or
/// are held by frost, stay.
/// </summary>
/// <param name="container">None for a flight to whom the goal belongs.</param>
public sealed class RackActionFruitToContainer(RackPiece piece, RackPiece? container) : RackActionBaseFruitUtil
{
    public RackPiece Piece => piece;

    /// <summary>It comes from a line that the player has drawn.</summary>
    public bool IsDrag { get; init; }

    /// <summary>Something comes from the container first to fetch it, and so many seconds later it leaves.</summary>
    public float? FetchDelay { get; init; }

    /// <summary>It is seen in its container afterwards, until somebody destroys it.</summary>
    public bool StaysInside { get; init; }

    /// <summary>The piece has arrived, or it doesn't fly.</summary>
    public Action<RackActionFruitToContainer>? OnEnded { get; init; }

    /// <summary>It stays where it is.</summary>
    public bool SkipPiece { get; private set; }

    protected override IEnumerator DoAction()
    {
        if (container != null && FetchDelay is { } delay)
        {
            yield return new FetchFlight(container, piece).Fly(rack);
            rack.Signs.RaisePieceAwaited(piece, true);
            for (; delay > 0; delay -= Time.deltaTime) yield return null;
            rack.Signs.RaisePieceAwaited(piece, false);
        }

        if (piece.IsThere)
        {
            React();
            yield return ProcessPiece();
            SkipPiece |= !piece.IsThere || piece.WasTriggered || piece.isPiecePrizedFruit || piece.isPieceDragger || piece is { isPieceBarrel: true, FoodIndex: not -1 };
        }

        if (SkipPiece)
        {
            if (piece.IsThere)
            {
                piece.PieceMatchHint = null;
                piece.ClaimedBySuperLevel = 0;
            }

            OnEnded?.Invoke(this);
            OnActionComplete();
        }
        else if (piece.IsThere)
        {
            piece.Pop();
            var goal = rack.isDragOnlyLevel() ? rack.FindTargetForScoring(piece) : null;
            if (goal is { FlyToUI.Length: > 0 })
            {
                FlyToSequenceCoroutine(piece, goal, 0, 0, 0, 0, 100, _ => Complete());
                yield break;
            }

            LeaveCell();
            yield return new ContainerFlight(piece, container, goal, IsDrag).Fly(rack);
            Complete();
        }
        else
        {
            Complete();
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
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(this, piece, false, IsDrag, false, true));
        if (IsDrag && piece is RackPiecePrizedFruit prized && container is { IsThere: true, isPieceBarrel: true }) prized.UsesRemaining = 2;
        if (isClaimed && piece.IsThere) piece.ClaimedBySuperLevel = 1;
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

    private void Complete()
    {
        if (piece is { IsThere: true, RackTarget.IsLumaraTarget: true }) rack.Host.Legends?.IncrementLegendMeter();
        OnEnded?.Invoke(this);
        if (!StaysInside && piece.IsThere) piece.Destroy(0);
        rack.Notifications.RaiseAudio("FruitLand");
        OnActionComplete();
    }
}

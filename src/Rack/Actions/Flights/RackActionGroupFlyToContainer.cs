/*
 * Runs the flight of a group of pieces into a container and then sends the container on. DoAction
 * first lets Claim mark the pieces and add up what they are worth per goal, while they still stand
 * on the board. SendAll then queues one flight per piece that goes, and DoAction waits for these
 * before FlyOn hands the container and the sums in _targetCollected to CarryToGoals. The score
 * display is off in the meantime and comes back in OnActionComplete.
 */
using System.Collections;
using MatchType = CoreRack.RackEnums.MatchType;

namespace CoreRack;

/// <summary>
/// Gathers a group of pieces in one basket or crate, the uppermost first. Full, it flies on to the goals of what is in it, with a copy for each further
/// one. How they come depends on what has brought them together.
/// </summary>
/// <param name="group">It may hold the container, too.</param>
/// <param name="useMissiles">Something comes from the container for each.</param>
public sealed class RackActionGroupFlyToContainer(
    RackPiece container, List<RackPiece> group, MatchType matchType = MatchType.None, bool useMissiles = false) : RackActionCarryToGoals
{
    private const float FRUIT_FLY_DELAY = .1f;
    private const float DelayOfEach = .025f, DelayWhereNobodyLooks = .001f, DelayWithSplitter = .5f, ShareWithPrizedFruit = .25f;
    private const float Pause = 1f / 30;
    private const float UntilCellIsFree = .1f, ShrinkTime = .5f;

    /// <summary>
    /// Filled by Claim before anything moves, read by FlyOn. A goal is entered even when its pieces
    /// add 0, so an empty dictionary means that no goal was found at all, not that nothing was
    /// collected.
    /// </summary>
    private readonly Dictionary<RackTarget, int> _targetCollected = [];
    private readonly List<RackAction?> _flights = [];
    /// <summary>
    /// The visible fruit that Claim saw last, in the order of the group and not of the flights; it
    /// colours the container that shrinks.
    /// </summary>
    private int _lastColor;
    private bool _preservedDisplayScoreState = true;

    public override void OnActionComplete()
    {
        base.OnActionComplete();
        // The rack may have gone while the flights were under way. If DoAction never ran, the
        // field still holds true.
        if (rack.Exists()) rack.DisplayScore = _preservedDisplayScoreState;
    }

    protected override IEnumerator DoAction()
    {
        (_preservedDisplayScoreState, rack.DisplayScore) = (rack.DisplayScore, false);
        foreach (var piece in group) Claim(piece);
        yield return SendAll();
        yield return WaitForActionsToComplete(_flights);
        yield return WaitForAboveActionsToComplete();
        if (container.IsThere) yield return FlyOn();
        OnActionComplete();
    }

    private void Claim(RackPiece piece)
    {
        if (!piece.IsThere) return;
        // A claim that is already there is kept, and prized fruit is left unclaimed.
        if (piece is { ClaimedBySuperLevel: 0, isPiecePrizedFruit: false }) piece.ClaimedBySuperLevel = 1;
        if (piece == container || !piece.IsVisibleFruit) return;
        _lastColor = piece.FoodIndex;
        if (matchType is MatchType.ComboBarrelToPrizedFruit or MatchType.ComboPrizedFruitToPrizedFruit) piece.fruit.OrNull()?.SetDim(false);
        if (rack.FindTargetForScoring(piece) is not { } goal) return;
        // Frozen or unripe pieces add nothing but still enter their goal. With three pieces worth
        // 1 each for one goal, one of them frozen, the entry ends at 2.
        var isFree = piece.FrostCount == 0 && !IsUnripe(piece);
        _targetCollected[goal] = _targetCollected.GetValueOrDefault(goal) + (isFree ? piece.GetFinalCollectableValue() : 0);
    }

    private IEnumerator SendAll()
    {
        // The first flight waits longer the larger the group is, and each further one .1 more:
        // eight pieces start at .2, .3, .4 and so on.
        var delay = rack.IsSimulating ? DelayWhereNobodyLooks : DelayOfEach * group.Count;
        // A copy is sorted, so the caller's list keeps its order.
        var sorted = new List<RackPiece>(group);
        sorted.Sort(RackProgress.ComparePiecesTopDown);
        foreach (var piece in sorted)
        {
            if (piece == container || !piece.IsVisibleFruit) continue;
            if (matchType == MatchType.ComboBarrelToPrizedFruit)
            {
                rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_SuperSpawn, piece.Position);
                yield return new WaitForSeconds(Pause);
                // A piece that reacts where it stands is not sent, and the delay doesn't grow for
                // it.
                if (ReactsInstead(piece)) continue;
                Send(piece, delay * ShareWithPrizedFruit, false);
                yield return new WaitForSeconds(Pause);
            }
            else if (matchType == MatchType.ComboBarrelToSplitter)
            {
                Send(piece, delay + DelayWithSplitter, false);
            }
            else
            {
                Send(piece, delay, useMissiles);
            }

            delay += FRUIT_FLY_DELAY;
        }
    }

    private void Send(RackPiece piece, float delay, bool isFetched) =>
        _flights.Add(
            _actionMgr.Queue(
                new RackActionFruitToContainer(piece, container, callback: OnFruitToContainerComplete, effectDelay: delay, isFetched: isFetched), this));

    private void OnFruitToContainerComplete(RackActionFruitToContainer flight)
    {
        // A flight marked SkipPiece leaves its piece alone; the others end with the piece taken
        // out and destroyed.
        if (!flight.SkipPiece && flight.Piece.IsThere) rack.PieceManager.RemoveAndDestroyPiece(flight.Piece, "");
    }

    /// <summary>What is frozen, unripe or in the way feels it where it stands.</summary>
    private bool ReactsInstead(RackPiece piece)
    {
        if (!piece.IsThere) return true;
        if (piece.FrostCount > 0)
        {
            piece.BreakFrostLayer();
            return true;
        }

        if (!(piece.StaysWhatItIs || piece.isPieceRock || piece.isPieceSludge || IsUnripe(piece))) return false;
        if (piece.isPieceRock) rack.UseMud(piece.Position);
        // Takes back the claim before the piece is triggered, since it stays on the board and
        // doesn't join the container.
        piece.ClaimedBySuperLevel = 0;
        piece.Trigger(this, false);
        return true;
    }

    private static bool IsUnripe(RackPiece piece) => piece is RackPieceGrowCrop crop && !crop.IsInFinalState();

    private IEnumerator FlyOn()
    {
        // Kept before the container sets off, because the steps below deal with the cell that it
        // left.
        var place = container.Position;
        CarryToGoals(container, _targetCollected);
        yield return new WaitForSeconds(UntilCellIsFree);
        rack.PopCellMud(place);
        RackActionCaptureTile.QueueAction(rack, null, place);
        RackActionUpdatePathTiles.QueueAction(rack, null, container);
        // With no goal to fly to, the container shrinks away instead.
        if (_targetCollected.Count == 0) yield return ShrinkContainerWithFruit(container, _lastColor, ShrinkTime);
        while (IsCarrying) yield return null;
        // Another piece may have taken the cell by now, so it is cleared only if the container is
        // still registered there.
        if (rack.GetPiece(place) == container) rack.PieceManager.RemovePiece(container, "");
    }
}

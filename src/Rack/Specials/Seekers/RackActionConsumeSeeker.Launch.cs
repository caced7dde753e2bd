/*
 * Starts seekers and keeps the books by which others wait for them. LaunchSeeker shows the piece,
 * notes its payload, and starts the routine for a rocket or a butterfly. _launchedSeekers holds
 * those that are still waited for, while _fruitFlyProcessingCount falls only when a landing has
 * been dealt with. The waits all have a timeout, so a seeker that gets lost can't stop the turn
 * for good.
 */
using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>The start of the seekers, and the waiting for them.</summary>
public sealed partial class RackActionConsumeSeeker
{
    private const float MULTI_SPAWN_DELAY = 0.2f;
    private const float kTimeoutWaitingForLaunchedSeekers = 5;
    private const float kTimeoutWaitingForProcessingSeekers = 10;
    private const float kTimeoutWaitingForPrizedFruitPopped = 10;

    /// <summary>The seekers in flight, and since when.</summary>
    private readonly Dictionary<RackPieceSeeker, float> _launchedSeekers = [];
    private readonly HashSet<RackPieceSeeker> _prizedFruitSeekerList = [];
    private readonly Dictionary<RackPieceSeeker, SplitterModifier.DirectionEnum> _splitterSeekerList = [];

    /// <summary>
    /// Set while WaitForPrizedFruitPopped runs; a pop or a capture by a torch clears it.
    /// </summary>
    private bool _waitForPrizedFruitRespawns;

    private void LaunchSeeker(Vector2 start, Vector2 target, int foodIndex, float startDelay)
    {
        rack.Notifications.RaiseAudio("seeker_triggered");
        LaunchSeeker(CreateSeeker(start, foodIndex), target, startDelay);
    }

    /// <summary>
    /// The caller raises _fruitFlyProcessingCount before the call. startDelay counts for rockets
    /// only; a butterfly leaves at once.
    /// </summary>
    private void LaunchSeeker(RackPieceSeeker seeker, Vector2 target, float startDelay)
    {
        rack.Show(seeker);
        // A piece that is gone after being shown will never land, so its count is given back here.
        if (!seeker.IsThere)
        {
            _fruitFlyProcessingCount--;
            return;
        }

        seeker.IsFlying = true;
        rack.Notifications.RaiseCheckSpreadAtPositions(seeker.Position, [target], false);
        if (_comboPiece != null) rack.Notifications.RaiseCheckSpreadAtPositions(_comboPiece.Position, [target], false);
        seeker.LaunchedFromSpread = seeker.HasSpreadOnTile();
        // The value is no clock time but the seconds that HaveLanded has added up, so it stays 0
        // until something waits.
        _launchedSeekers[seeker] = 0;
        // Noted per seeker, because the next launch may choose another payload while this one is
        // still in the air.
        if (_applyPrizedFruit) _prizedFruitSeekerList.Add(seeker);
        if (_applySplitter)
        {
            _splitterSeekerList[seeker] = _splitterDirectionToApply;
            var splitter = seeker.AddSplitter(_splitterDirectionToApply, false, true);
            if (splitter != null) splitter.LastValidFoodIndex = seeker.FoodIndex;
        }

        rack.Signs.RaiseSeekerSent(seeker, _seekerType, _applyPrizedFruit, _spriteOverrides);
        if (_seekerMode == SeekerMode.Hero) rack.Signs.RaiseMoveBecameSeeker(seeker);
        StartRoutine(_seekerType == SeekerType.RocketSeeker ? RocketToBoard(seeker, target, startDelay) : ButterflyToBoard(seeker, target));
    }

    /// <summary>Whoever loses its way is given up.</summary>
    private RoutineCondition WaitForLaunchedSeekers() => WaitUntil(HaveLanded);

    /// <summary>Asked in each step: who takes too long isn't waited for.</summary>
    private bool HaveLanded()
    {
        foreach (var (seeker, time) in _launchedSeekers) // who leaves, or gets another time, may do so meanwhile
        {
            // At 4.99 seconds a step of 0.02 reaches the limit and the seeker is dropped. It may
            // still land later; removing it again then does no harm.
            if (!seeker.IsThere || time + Time.deltaTime >= kTimeoutWaitingForLaunchedSeekers) _launchedSeekers.Remove(seeker);
            else _launchedSeekers[seeker] = time + Time.deltaTime;
        }

        return _launchedSeekers.Count == 0;
    }

    private IEnumerator WaitForProcessingSeekers()
    {
        // Running out of time ends only the wait; the count keeps its value.
        for (var time = 0f; _fruitFlyProcessingCount > 0 && time < kTimeoutWaitingForProcessingSeekers; time += Time.deltaTime) yield return null;
    }

    /// <summary>A single seeker that brings a burst: the turn goes on when it has burst.</summary>
    private IEnumerator WaitForPrizedFruitPopped()
    {
        rack.Notifications.PrizedFruitPopped += OnPrizedFruitPopped;
        _waitForPrizedFruitRespawns = true;
        for (var time = 0f; _waitForPrizedFruitRespawns && time < kTimeoutWaitingForPrizedFruitPopped; time += Time.deltaTime) yield return null;
        // Needed for the timeout. After a pop the handler has already taken itself off, and taking
        // it off twice changes nothing.
        rack.Notifications.PrizedFruitPopped -= OnPrizedFruitPopped;
    }

    /// <summary>
    /// Neither argument is looked at: the first pop reported, wherever it is, ends the wait.
    /// </summary>
    private void OnPrizedFruitPopped(Vector2 position, bool isFinalExplosion)
    {
        rack.Notifications.PrizedFruitPopped -= OnPrizedFruitPopped;
        _applyPrizedFruit = false;
        _comboPieceFoodIndex = -1;
        _waitForPrizedFruitRespawns = false;
    }

    /// <summary>A torch has caught the seeker that brought the burst.</summary>
    private void PrizeFruitSeekerCaptured()
    {
        // Leaves the same state as a pop would, so that WaitForPrizedFruitPopped ends at its next
        // step.
        rack.Notifications.PrizedFruitPopped -= OnPrizedFruitPopped;
        _comboPieceFoodIndex = -1;
        _applyPrizedFruit = false;
        _waitForPrizedFruitRespawns = false;
    }
}

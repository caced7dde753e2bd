/*
 * Flies a rocket from its start to the handover to CompletedFlyTo. RocketToBoard is the coroutine
 * that leads through it: launch blast, choice of target, turn, flight and landing, with IsFlying
 * asked again after waits because the board or the seeker may be gone by then. A RocketFlight
 * holds the course, and rack.Signs is told of each stage. GetNewTarget and FinishForsaken work as
 * a pair: when a new target is taken, the old one must be let go.
 */
using System.Collections;

namespace CoreRack;

/// <summary>
/// A rocket turns on the spot, blasts what stands beside it, climbs, and homes in on its target, which it may change on the
/// way.
/// </summary>
public sealed partial class RackActionConsumeSeeker
{
    /// <summary>
    /// Measured in the flight's own time. A rocket that hasn't arrived by then still lands on its
    /// target.
    /// </summary>
    private const float LongestFlight = 2.2f;

    private Picture?[]? _spriteOverrides;
    /// <summary>
    /// Places that a rocket has already blasted from, so that several starting at one place blast
    /// once. Made at the first blast.
    /// </summary>
    private HashSet<Vector2>? _blastPositions;

    private IEnumerator RocketToBoard(RackPieceSeeker seeker, Vector2 target, float startDelay)
    {
        if (startDelay > 0) yield return new WaitForSeconds(startDelay);
        if (!IsFlying(seeker)) yield break;
        seeker.SetAnimationTrigger("rocket launch");
        // In hero mode there is no exhaust, no first delay and no blast.
        if (!rack.HeroModeActive)
        {
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_RocketExhaust, seeker.Position);
            yield return new WaitForSeconds(CoreRackSettings.GetSetting("rocket_delay_1"));
            if (!IsFlying(seeker)) yield break;
            RocketLaunchBlast(seeker);
        }

        yield return new WaitForSeconds(CoreRackSettings.GetSetting("rocket_delay_2"));
        if (_seekerMode == SeekerMode.Hero) rack.Notifications.RaiseHeroModeRocketLaunched();
        else rack.Notifications.RaiseRocketLaunched();
        if (!IsFlying(seeker)) yield break;
        // The target may have been hit during the delays. Null means that the rocket keeps its old
        // one.
        var first = GetNewTarget(target, seeker);
        if (first != null) FinishForsaken(target);
        var flight = new RocketFlight(rack, seeker.Position, first ?? target, _seekerMode == SeekerMode.Hero);
        yield return TurnOnTheSpot(seeker, flight.Angle);
        if (!IsFlying(seeker)) yield break;
        // From here on the flight is what moves; the seeker itself stays hidden at its start until
        // the landing.
        seeker.Hide();
        rack.Signs.RaiseRocketLaunched(flight, seeker, _spriteOverrides);
        for (var canRetarget = CoreRackSettings.SeekersCanRetarget; flight.Time < LongestFlight;)
        {
            if (!IsFlying(seeker)) break;
            // While time stands still nothing is moved or steered, but the routine goes on
            // yielding.
            if (Time.deltaTime > 0)
            {
                flight.Move(Time.deltaTime);
                // A new target can be taken only between the climb and the descent. Once the
                // rocket comes down, canRetarget stays false and the place is settled.
                if (canRetarget && !flight.IsClimbing)
                {
                    if (flight.IsComingDown) canRetarget = false;
                    else if (GetNewTarget(flight.Target, seeker) is { } next)
                    {
                        FinishForsaken(flight.Target);
                        flight.Aim(next);
                    }
                }

                var hasArrived = flight.Steer(Time.deltaTime);
                rack.Signs.RaiseRocketMoved(flight);
                if (hasArrived) break;
            }

            yield return null;
        }

        rack.Signs.RaiseRocketLanded(flight);
        if (!IsFlying(seeker)) yield break;
        // Set to the target and not to where the flight stopped, so that a flight cut off by time
        // lands in the right place, too.
        seeker.Position = flight.Target;
        yield return new WaitForSeconds(0.05f);
        ShowPop(flight.Target);
        if (_seekerMode == SeekerMode.Hero) rack.Notifications.RaiseHeroModeRocketLanded();
        else rack.Notifications.RaiseRocketLanded();
        if (!seeker.IsThere) yield break;
        seeker.IsFlying = false;
        // The landing runs on by itself; this routine ends without waiting for it.
        StartRoutine(CompletedFlyTo(seeker, flight.Target));
    }

    private bool IsFlying(RackPieceSeeker seeker) => rack.Exists() && seeker.IsThere;

    private IEnumerator TurnOnTheSpot(RackPieceSeeker seeker, float launchAngle)
    {
        var duration = (float)CoreRackSettings.GetSetting("rocket_turn");
        rack.Signs.RaiseRocketAimed(seeker, launchAngle, duration);
        // With a duration of 0 the turn takes no step, and only the delay after it remains.
        for (var time = 0f; time < duration; time += Time.deltaTime) yield return null;
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("rocket_delay_3"));
    }

    /// <summary>Another target when there is nothing left to hit at the old one.</summary>
    private Vector2? GetNewTarget(Vector2 target, RackPiece seeker)
    {
        if (rack.GetPiece(target) is { } piece && piece.IsThere)
        {
            // A boulder counts as gone when it is cleared, other pieces as soon as they are
            // triggered. A prized fruit that has left its dormant stage is no target any more,
            // either.
            var isGone = piece is RackPieceBoulder boulder ? boulder.IsCleared : piece.WasTriggered;
            if (!isGone && piece is not RackPiecePrizedFruit { CurrentTriggerStage: not RackPiecePrizedFruit.ETriggerStage.TS_Dorment }) return null;
        }

        // Null here means that the manager has nothing to offer, which the caller treats like a
        // target that is still good.
        return _seekerManager.GetHighestPriorityTargetPiece(null, false, seeker, false)?.Position;
    }

    /// <summary>What something else has hit on the way waits for the rocket that has claimed it: it is free now, and ends if it has popped already.</summary>
    private void FinishForsaken(Vector2 target)
    {
        // A level of 1 is the rocket's own claim, and the piece is merely freed. At 2 something
        // has hit it meanwhile, so it is claimed for good after the level is cleared. With no
        // piece or no claim there is nothing to do.
        if (rack.GetPiece(target) is not { ClaimedBySuperLevel: > 0 and var level } piece) return;
        piece.ClaimedBySuperLevel = 0;
        if (level > 1) piece.ClaimPiece(this);
    }

    private void RocketLaunchBlast(RackPieceSeeker seeker)
    {
        var position = seeker.Position;
        // The order matters: a place that may not blast isn't noted as used. Add gives false for a
        // place that is already in the set.
        if (!MayBlastFrom(position) || !(_blastPositions ??= []).Add(position)) return;
        var blasted = new List<RackPiece>();
        foreach (var piece in GetBlastedPieces(position))
        {
            // Asking has an effect, as it breaks a layer of frost, so each piece may be asked only
            // once per blast.
            if (!CanBlastCell(piece)) continue;
            piece.DisablePopAdjacent();
            // A barrel takes the rocket's colour before it is matched.
            if (piece.isPieceBarrel) piece.FoodIndex = seeker.FoodIndex;
            blasted.Add(piece);
        }

        // Shown even when no piece around can be blasted; only the actions below need one.
        if (BlastsAllAround)
        {
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Explode, position);
            rack.Signs.RaiseShaken(position, FruitEffects.ShakeStyle.PrizedFruit);
        }

        if (blasted.Count == 0) return;
        rack.Notifications.RaiseCheckSpreadOnPieces(seeker, blasted, false);
        RackActionConsumeRope.QueueAction(rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, position, new Vector2(-1, -1), false, 0);
        RackActionProcessMatches.QueueAction(rack, this, [.. blasted.Select(static piece => new PieceMatch(piece))], false, false, false, false);
    }

    /// <summary>In the chain after a swap only what the player has swapped or matched blasts.</summary>
    private bool MayBlastFrom(Vector2 position) => ParentAction switch
    {
        RackActionConsumeSMBomb => false,
        RackActionDoSuper => RackActionManager.GetParentOfType<RackActionExecuteSwap>(ParentAction) is not { } swap || swap.ContainsPos(position),
        _ => true,
    };

    /// <summary>A frozen one loses a layer and stays.</summary>
    private static bool CanBlastCell(RackPiece piece)
    {
        // A claimed piece is left to the one that has claimed it.
        if (piece.ClaimedBySuperLevel > 0 || !piece.IsVisibleFruit || !piece.Has(HitBy.Beams)) return false;
        if (CoreRackSettings.SupersTriggerFromSwapOnly && (piece.isPieceBarrel || piece.isPiecePaintFruit)) return false;
        if (piece.FrostCount == 0) return true;
        piece.BreakFrostLayer();
        return false;
    }
}

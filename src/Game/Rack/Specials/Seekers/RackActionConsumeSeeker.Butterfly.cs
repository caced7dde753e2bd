/*
 * Flies a seeker's fruit to its target as a coroutine, one step per frame, and then hands over to
 * CompletedFlyTo. The outer loop runs once per leg: when the target piece stops being valid under
 * way, a new leg starts from where the fruit is shown. Within a leg, place creeps towards the
 * target with some flutter, and a sideways bow is added only for display. The seeker's own
 * position changes only on landing. A fruit that vanishes ends the routine without the landing
 * steps.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A butterfly flutters there on a bow.</summary>
public sealed partial class RackActionConsumeSeeker
{
    /// <summary>
    /// The largest share of the remaining way that place covers in one frame.
    /// </summary>
    private const float kMaxFlySpeed = 0.09f;
    private const float LongestFlutter = 2.5f;
    private const float ShortestFlutter = 1.5f;
    private const float FlutterWidth = 5;
    private const float MostTilt = 35;
    private const int FramesPerSecond = 60;

    /// <summary>Not the board's chance, but the same each time: a replay must take as long.</summary>
    private readonly Random _flutter = new(1);

    private IEnumerator ButterflyToBoard(Fruit fruit, RackPieceSeeker seeker, Vector2 target)
    {
        RackNotifications.RaiseSeekerFly();
        fruit.SetSortingOrder(SEEKER_SORTING_ORDER);
        var canRetarget = CoreRackSettings.SeekersCanRetarget;
        for (var isUnderWay = true; isUnderWay && fruit.Exists();)
        {
            var start = new Vector2(fruit.Object.LocalPosition.X, fruit.Object.LocalPosition.Y);
            var place = start;
            var distance = Vector2.Distance(start, target);
            var way = target - start;
            // A vector at right angles to the way, to a random side and at most half as long as
            // the distance: 2 units for a way of 4. A distance of zero gets no bow, as the
            // division would yield NaN.
            var bow = distance == 0 ? Vector2.Zero : new Vector2(way.Y, -way.X) / distance * (_flutter.NextSingle() * distance * (_flutter.Next(2) == 1 ? -0.5f : 0.5f));
            var duration = float.Lerp(ShortestFlutter, LongestFlutter, _flutter.NextSingle());
            var (speed, tilt, nextTilt, flutter) = (0f, 0f, 0f, Vector2.Zero);
            var destination = rack.GetPiece(target);
            for (var time = 0f; fruit.Exists();)
            {
                yield return null;
                // While time stands still nothing is drawn from _flutter, so a pause doesn't shift
                // its sequence.
                if (Time.deltaTime == 0) continue;
                // The flutter's width shrinks from 5 to 0 by half the duration; in a leg of 2
                // seconds, what is drawn after the first second is zero and place heads straight
                // for the target.
                if (_flutter.Next(4) == 0) flutter = RandomDirection() * (FlutterWidth * Math.Clamp(1 - 2 * time / duration, 0, 1));
                if (_flutter.Next(10) == 0) nextTilt = (_flutter.NextSingle() * 2 - 1) * MostTilt;
                // Speed starts at 0 and grows in about one frame of five, so the fruit sets off
                // slowly.
                if (_flutter.Next(5) == 0) speed = MathF.Min(speed + Time.deltaTime * FramesPerSecond * float.Lerp(0.0001f, 0.0125f, _flutter.NextSingle()), kMaxFlySpeed);
                tilt = float.Lerp(tilt, nextTilt, 0.1f);
                place = Vector2.Lerp(place, target + flutter, Math.Clamp(speed, 0, 1));
                time += Time.deltaTime;
                var left = Vector2.Distance(place, target);
                if (!fruit.Exists()) yield break;
                var progress = distance == 0 ? 0 : Math.Clamp((distance - left) / distance, 0, 1);
                // The sine is 0 at both ends and 1 halfway, so the bow bends the way without
                // moving its start or end: with distance 4 and 2 left, progress is 0.5 and the
                // whole bow is added.
                var shown = place + bow * MathF.Sin(progress * MathF.PI);
                fruit.Object.LocalPosition = fruit.Object.LocalPosition with { X = shown.X, Y = shown.Y };
                fruit.Object.Angle = tilt;
                // Tests the piece found at the start of this leg, not whatever lies in the cell by
                // now.
                if (canRetarget && !IsValidTargetPiece(destination))
                {
                    var found = GetValidTargetPieces(CreateSeekersToSpawn(seeker.Position, 1));
                    if (found.Count > 0)
                    {
                        PrepPieceForFlyTo(found[0].Target);
                        target = found[0].Target.Position;
                        // Leaves only this leg; isUnderWay is still true, so the outer loop draws
                        // a new bow and duration for the new target, and time starts at 0 again.
                        break;
                    }

                    // With nowhere else to go it flies on to the old target and stops searching.
                    canRetarget = false;
                }
                else if (left < 0.1f || time > duration)
                {
                    // Running out of time counts as arrival, too, even if place is still further
                    // than 0.1 away.
                    isUnderWay = false;
                    break;
                }
            }
        }

        yield return null;
        if (!fruit.Exists()) yield break;
        seeker.Position = target;
        fruit.IsInFlyingState = false;
        fruit.SetSortingOrder(0);
        RackNotifications.RaiseSeekerLand();
        if (CanDisplayPopParticle(target)) Particles.OrNull()?.Pop(target, _seekerType);
        StartRoutine(CompletedFlyTo(fruit, target));
    }

    /// <summary>
    /// An empty cell always shows the particles, and so do the two modes named here; otherwise a
    /// piece for which CheckForTorch finds something suppresses them.
    /// </summary>
    private bool CanDisplayPopParticle(Vector2 target) =>
        rack.GetPiece(target) is not { } piece || _seekerMode is SeekerMode.Hero or SeekerMode.SpawnRocketSeeker || CheckForTorch(piece) == null;

    /// <summary>
    /// Draws an angle within a full turn, which gives a vector of length 1; the caller scales it.
    /// </summary>
    private Vector2 RandomDirection()
    {
        var angle = _flutter.NextSingle() * MathF.Tau;
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }
}

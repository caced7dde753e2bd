/*
 * Carries a collected piece along a bent path to the place on the screen that stands for its goal.
 * FindTargetPoints fills the shared list with that place in cells, FindControlPoint chooses the
 * bend, and FlyAlongCurve hands both to a sequence that moves, scales and turns the piece. The
 * routine itself only waits until the sequence's time is over. Mine rewards are shown first, which
 * delays the whole flight by a pause.
 */
using System.Collections;

namespace CoreRack;

public sealed partial class GoalFlights
{
    private const float TicksPerSecond = 60;
    private const float CurveTurn = 350;
    private const float MidScaleOfBones = 1.2f;
    private const float EndScaleOfBones = 0.8f;

    /// <summary>Distances of more cells than one over this count as far.</summary>
    private const float Nearness = 0.125f;

    /// <summary>Where the goal's pieces fly, for each flight anew.</summary>
    private static List<Vector3> _resuseableListVec3 = new(16);

    /// <summary>To the goal's counter on the screen, first a little aside.</summary>
    private IEnumerator FlyAlongCurve(RackItem_FlyToTarget flight, Fruit fruit)
    {
        // This must come before ShowMineReward, which reads the pause time; both settings keep the
        // value for later flights.
        if (CoreRackSettings.AnimationSpeedUpV2ExperimentON) CoreRackSettings.FlyToTargetDurationScale = CoreRackSettings.FlyToTargetPauseTime = 0.5f;
        var (piece, target, isForBones) = (flight.Piece, flight.Target, IsForBones(flight.Target));
        var isDrop = piece is RackPieceDropFlowBased;
        FindTargetPoints(target);
        var start = fruit.Object.LocalPosition;
        // Spreading the list copies its points, so the next flight can refill it without bending
        // this one. FindTargetPoints leaves at least one point, which makes index 0 valid.
        Vector3[] way = [FindControlPoint(flight, start, _resuseableListVec3[0], isDrop), .. _resuseableListVec3];

        var settings = rack.FlightSettings;
        var (middleScale, endScale) = isDrop
            ? (settings.DynamicGravity_FlyTransition_ScaleMid, settings.DynamicGravity_FlyTransition_ScaleEnd)
            : (settings.Orchel_FlyTransition_ScaleMid, settings.Orchel_FlyTransition_ScaleEnd);
        if (isForBones) (middleScale, endScale) = (middleScale * MidScaleOfBones, EndScaleOfBones / GetPictureScale(fruit));

        // The place in the group sets the duration, not the distance: three pieces get shares 0,
        // 0.5 and 1, so with limits of 30 and 60 ticks the second flies 45 ticks, or 0.75 seconds.
        // A single piece gets 0, which also avoids dividing by zero.
        var share = flight.Count > 1 ? (float)flight.Index / (flight.Count - 1) : 0;
        var duration = float.Lerp(settings.Orchel_FlyTransition_MinDistanceTicks, settings.Orchel_FlyTransition_MaxDistanceTicks, share) / TicksPerSecond;
        SpriteUtil.SetSortingOrder(fruit.GetGraphicsChild(), 0);

        var pause = 0f;
        var sequence = new Sequence(fruit.Object);
        if (piece is RackPieceMineReward)
        {
            duration *= CoreRackSettings.FlyToTargetDurationScale;
            pause = ShowMineReward(fruit, sequence);
        }

        var thing = fruit.Object;
        sequence.Insert(pause, thing.MoveAlong(way, duration).With(Ease.InOutSine));
        sequence.Insert(pause, thing.ScaleAlong([new Vector3(middleScale), new Vector3(endScale)], duration).With(Ease.InOutSine));
        // Mine rewards are left out because the swings from ShowMineReward still turn them when
        // the flight begins.
        if (piece is { isPieceBarrel: false, isPieceDragger: false, RackTarget.RotateOnFlyTo: true } and not RackPieceMineReward)
            sequence.Insert(pause, thing.AnglesTo(new Vector3(0, 0, isForBones ? TurnOfBones : CurveTurn), duration).With(Ease.InSine));
        // Without this wait the routine would end at once, while the piece is still on its way.
        for (var elapsed = 0f; elapsed < pause + duration; elapsed += Time.deltaTime) yield return null;
    }

    /// <summary>In cells; where nothing on the screen stands for the goal, it is the board's first cell.</summary>
    private void FindTargetPoints(RackTarget target)
    {
        _resuseableListVec3.Clear();
        if (Host.Hud?.GetFlyToTargetGO(target.FlyToUI).OrNull() is { } goal) _resuseableListVec3.Add(goal.Position);
        // A fake target's place is taken as it is, without conversion.
        for (var i = 0; i < _resuseableListVec3.Count && !target.bIsFakeTarget; i++)
        {
            var place = _resuseableListVec3[i];
            place = CoreRackSettings.FlyToTargetUIExistsOnGameLayer(rack)
                ? CameraHelper.AvatarSpaceToRackSpace(rack, place)
                : CameraHelper.UISpaceToRackSpace(rack, place);
            _resuseableListVec3[i] = place with { Z = FlightDepth };
        }

        if (_resuseableListVec3.Count == 0) _resuseableListVec3.Add(Vector3.Zero);
    }

    private Vector3 FindControlPoint(RackItem_FlyToTarget flight, Vector3 start, Vector3 goal, bool isDrop)
    {
        var settings = rack.FlightSettings;
        // 4 cells give 0.5; 8 cells or more give 1.
        var farness = Math.Clamp(Vector3.Distance(start, goal) * Nearness, 0, 1);
        var flyout = settings.Orchel_Target_Fly_Min_Flyout_Dist;
        // This corner lies in the goal's column and the start's row. If start and goal share a
        // column, it falls on the straight line between them, and the path wouldn't bend.
        var corner = new Vector3(goal.X, start.Y, start.Z);
        // A match in line with its goal swings aside, towards the middle of the board.
        if (flight.MatchOrientation == 1 && MathF.Abs(goal.X - start.X) < flyout)
            corner.X = start.X + flyout * farness * (flight.Piece.Position.X < rack.Width / 2f ? 1 : -1);
        else if (flight.MatchOrientation == 2 && MathF.Abs(goal.Y - start.Y) < flyout)
            corner.Y = start.Y + flyout * farness * (flight.Piece.Position.Y < rack.Height / 2f ? 1 : -1);

        // A near goal bends midway between the two corners, a far one by the setting: at farness
        // 0.5 and an amount of 0.3 the lean is 0.4. Drops take the rest, 0.6, and so bend towards
        // the opposite corner.
        var lean = (1 - farness) * 0.5f + farness * settings.Orchel_Target_Fly_PathCurve_Amount;
        return Vector3.Lerp(corner, new Vector3(start.X, goal.Y, goal.Z), isDrop ? 1 - lean : lean);
    }
}

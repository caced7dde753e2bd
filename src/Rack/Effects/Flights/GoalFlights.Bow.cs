/*
 * Carries a collected piece in a bow to its goal's figure, growing it and, if its goal allows,
 * turning it on the way. FlyInBow asks FindEndOfBow for the landing point and then moves the piece
 * itself in each frame until the duration is over or the piece is gone. Goals hinted as "Bone"
 * have their own end scale and turn.
 */
using System.Collections;

namespace CoreRack;

public sealed partial class GoalFlights
{
    private const float BowScale = 1.35f;
    private const float BowTurn = 360;
    private const float BowScaleOfBones = 1.5f;
    private const float TurnOfBones = 90;
    private const string Bone = "Bone";

    private static bool IsForBones(RackTarget target) => target.HintName == Bone;

    /// <summary>High over the board and down to the goal's figure.</summary>
    private IEnumerator FlyInBow(RackItem_FlyToTarget flight, Fruit fruit)
    {
        var (piece, isForBones) = (flight.Piece, IsForBones(flight.Target));
        var end = FindEndOfBow(piece, flight.Target) with { Z = FlightDepth };
        var settings = rack.FlightSettings;
        var duration = settings.Orchel_Dragger_Fly_Duration;
        var start = fruit.Object.LocalPosition;
        start.Z = SpriteUtil.GetZSortingOrder(start.Y, 0);
        // The control point lies above the higher end: heights 2 and -1 with a fly height of 4
        // give 6.
        var middle = new Vector3((start.X + end.X) / 2, MathF.Max(start.Y, end.Y) + settings.Orchel_Dragger_Fly_Height, (start.Z + FlightDepth) / 2);
        var turns = !piece.isPieceBarrel && !piece.isPieceDragger && (piece.RackTarget?.RotateOnFlyTo ?? true);
        var turnSpeed = (isForBones ? TurnOfBones : BowTurn) / duration;
        var startScale = fruit.Object.LocalScale.X;
        // Dividing by the picture's scale makes bones end equally large: at a picture scale of 0.5
        // the object grows to 3, drawn as 1.5.
        var endScale = isForBones ? BowScaleOfBones / GetPictureScale(fruit) : BowScale;
        for (var elapsed = 0f; elapsed <= duration;)
        {
            if (!fruit.Exists()) yield break;
            // Time advances before the share is taken, and the share is capped at 1, so the last
            // step puts the piece exactly on its end.
            elapsed += Time.deltaTime;
            var share = MathF.Min(elapsed / duration, 1);
            var scale = float.Lerp(startScale, endScale, MathF.Sin(share * MathF.PI / 2));
            fruit.Object.LocalPosition = MathUtil.GetBezierPoint(start, middle, end, share);
            fruit.Object.LocalScale = new Vector3(scale, scale, 1);
            if (turns) fruit.Object.Turn(Vector3.UnitZ, turnSpeed * Time.deltaTime);
            yield return null;
        }
    }

    private Vector3 FindEndOfBow(RackPiece piece, RackTarget target)
    {
        var end = CoreRackSettings.DragFlyToEnd;
        end += new Vector3(rack.RackVisibleLeftColumnIndex, rack.RackVisibleBottomRowIndex, 0);
        if (target.RackTargetAvatar.OrNull() is { } avatar)
        {
            _resuseableListVec3.Clear();
            avatar.AddTargetWaypoints(_resuseableListVec3);
            // The last waypoint counts; an avatar without waypoints is itself the goal.
            end = CameraHelper.AvatarSpaceToRackSpace(rack, _resuseableListVec3.Count > 0 ? _resuseableListVec3[^1] : avatar.Object.Position);
        }

        var half = rack.Width / 2f;
        // For pieces from the right half the end is mirrored to the right: with width 9, an end at
        // 3 moves to 6, and one at 6 stays.
        if (target.BalloonUseArchFlight && piece.Position.X >= half) end.X = half + MathF.Abs(half - end.X);
        return end;
    }
}

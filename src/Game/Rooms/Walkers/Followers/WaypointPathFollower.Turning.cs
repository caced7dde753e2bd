using System.Collections;

/// <summary>
/// Turning on the spot: towards something that a script names, for the next thing to do, or out of a pirouette. Angles are those on the ground, and are
/// written out, so that a turn can go the long way round.
/// </summary>
public partial class WaypointPathFollower
{
    private static readonly Vector3 _pathMask = new(1, 0, 1);

    private readonly RoutineHandle _animationUnwindHandle = new();
    private readonly RoutineHandle _animationRotateHandle = new();
    private bool _lookAtOverride;
    private Vector3 _lookAtOverrideOrigEuler;
    private float _lookAtOverrideTime;
    private bool _unwinding;
    private bool _rotating;
    private Vector3 _pathDirection;

    /// <summary>He turns to a point of the world. Who is walking turns when he has arrived.</summary>
    public void SetLookAtOverride(Vector3 point, float duration)
    {
        if (!_lookAtOverride) _lookAtOverrideOrigEuler = Object.LocalAngles;
        (_lookAtOverride, _lookAtOverrideTime) = (true, duration);
        if (IsPathing && !IsInteracting) return;
        AERotate(new(0, Turns.ToDegrees(GetLookAtRotation(point)).Y, 0), duration);
        _lookAtOverride = true;
    }

    /// <summary>And back.</summary>
    public IEnumerator ResetLookAtOverride()
    {
        if (!_lookAtOverride) yield break;
        _lookAtOverride = false;
        if (IsPathing && !IsInteracting || _rotating) yield break;
        AERotate(_lookAtOverrideOrigEuler, _lookAtOverrideTime);
        while (_rotating) yield return null;
    }

    public void AERotate(Vector3 endRot, float duration)
    {
        _lookAtOverride = false;
        _animationRotateHandle.Start(AnimationRotate(endRot, duration), this);
    }

    /// <summary>A spin that ends in the direction of his way.</summary>
    public void AEUnwind(float duration, int direction)
    {
        StopAnimationUnwind();
        _animationUnwindHandle.Start(AnimationUnwind(duration, direction), this);
    }

    public void StopAnimationUnwind()
    {
        _animationUnwindHandle.Stop();
        _unwinding = false;
    }

    public virtual Quaternion GetLookAtRotation(Vector3 point)
    {
        var direction = Ground.ToGround(Object, point - Object.Position);
        return direction.LengthSquared() > float.Epsilon ? Turns.Look(direction, Vector3.UnitY) : Object.LocalRotation;
    }

    /// <summary>As one stands at the end of his way, or turned round. The direction says which way he turns, if he needn't take the shortest.</summary>
    public virtual Vector3 GetWaypointRotation(int direction, bool useShortestDirection, WaypointNode? overrideWaypoint = null)
    {
        var now = Object.LocalAngles;
        var goal = (_lookAtOverride ? _lookAtOverrideOrigEuler : now) + new Vector3(0, 180, 0);
        if (Path.Exists() && Path.HasData && Path.DirectedWaypoints[^1] is { } end && end.Waypoint.Exists())
            goal = end.Waypoint.Object.LocalAngles + new Vector3(0, end.Reverse ? 0 : 180, 0);
        while (goal.Y > now.Y + 180) goal.Y -= 360;
        while (goal.Y < now.Y - 180) goal.Y += 360;
        if (useShortestDirection) return goal;
        if (direction != 0 && goal.Y > now.Y) goal.Y -= 360;
        if (direction == 0 && goal.Y < now.Y) goal.Y += 360;
        return goal;
    }

    public virtual IEnumerator AnimationRotate(Vector3 endRot, float duration)
    {
        _rotating = true;
        var start = Object.LocalAngles;
        for (var elapsed = 0f; elapsed < duration; elapsed += StageClock.Delta)
        {
            Object.LocalAngles = Vector3.Lerp(start, endRot, elapsed / duration);
            yield return null;
        }

        Object.LocalAngles = endRot;
        _rotating = false;
    }

    public virtual IEnumerator AnimationUnwind(float duration, int direction)
    {
        (_lookAtOverride, _unwinding) = (false, true);
        var start = Object.LocalAngles;
        float? correction = null;
        for (var elapsed = 0f; elapsed < duration; elapsed += StageClock.Delta)
        {
            if (_pathingNodes && AlongPath() is { } goal)
            {
                correction ??= direction != 0 ? goal.Y > start.Y ? -360 : 0 : goal.Y < start.Y ? 360 : 0;
                Object.LocalAngles = Vector3.Lerp(start, goal with { Y = goal.Y + correction.Value }, elapsed / duration);
            }

            yield return null;
        }

        Object.LocalAngles = AlongPath() ?? Object.LocalAngles;
        _unwinding = false;
    }

    /// <summary>Null before the first step.</summary>
    private Vector3? AlongPath() => _pathDirection.LengthSquared() > float.Epsilon ? Turns.ToDegrees(Turns.Look(_pathDirection, Vector3.UnitY)) : null;
}

using System.Collections;

/// <summary>Step by step along a way.</summary>
public partial class WaypointPathFollower
{
    private float _offset;
    private Vector3 _rotationMask = Vector3.One;
    private bool _pathingNodes;

    public virtual IEnumerator StartPathing()
    {
        if (laneOffset == 0) laneOffset = Random.Shared.NextSingle();
        EmojiTapReact.OrNull()?.SetEmojiBank("moving");
        IsPathing = true;
        var begun = StageClock.Ticks;
        yield return Path.OrNull() is { UseHermiteCurve: false } ? WalkStraight() : SmoothObjectThroughPoints();
        if (StageClock.Ticks == begun) yield return null; // ways without any length would follow each other for ever
        _warpToWaypointTarget = null; // where it didn't lie on this way it would swallow all others
        IsPathing = false;
        if (_lookAtOverride) yield return ResetLookAtOverride();
        var callback = _callback;
        _callback = null;
        callback?.Invoke();
    }

    /// <summary>Along the curves. Wherever there is something to do on the way, he does it.</summary>
    public virtual IEnumerator SmoothObjectThroughPoints()
    {
        if (!Path.Exists() || !Path.HasData) yield break;
        for (var i = 0; Path.Exists() && i < (Path.Curves?.Length ?? 0); i++)
        {
            var (from, to) = (Path.DirectedWaypoints[i], Path.DirectedWaypoints[i + 1]);
            if (!to.Waypoint.Exists()) continue;
            var isThere = false;
            if (_warpToWaypointTarget?.Waypoint.Exists() == true)
            {
                if (to != _warpToWaypointTarget) continue;
                PlaceOn(to.Waypoint);
                (isThere, _warpToWaypointTarget) = (true, null);
            }
            else
            {
                RaiseCheckForWaypointTriggers(i);
            }

            if (Path.Curves![i] is not { } curve) continue;
            var endOffset = LaneAt(to.Waypoint);
            if (!isThere) yield return Walk(curve, i, endOffset);
            _pathingNodes = false;
            _offset = endOffset;
            UpdateTransformOnCurve(curve, 1, endOffset);
            Arrive(to);
            if (_animator.Exists() && to.Waypoint.Exists() && to.Waypoint.AnimOverride.Exists()) yield return InteractWithWaypoint(to.Waypoint);
            yield return PauseAt(to);
        }
    }

    /// <summary>Places him on a curve, turned along it, and beside it by as much as his lane asks for.</summary>
    public virtual void UpdateTransformOnCurve(HermiteCurve curve, float t, float endOffset)
    {
        _rotationMask = new(RotateY ? 1 : 0, RotateX ? 1 : 0, RotateX || RotateY ? 1 : 0);
        curve.LerpTransform(t, Object, _rotationMask, true, false);
        if (_unwinding) _pathDirection = Ground.ToGround(Object, curve.LerpTangent(t)) * _pathMask;
        var (lean0, lean1) = (LeanOf(curve.R0), LeanOf(curve.R1));
        if (RotateZ && lean0 != lean1) Object.LocalAngles = Object.LocalAngles with { Z = LerpAngle(lean0, lean1, t) };
        Object.LocalPosition += Vector3.Transform(Vector3.UnitX, Object.LocalRotation) * float.Lerp(_offset, endOffset, t);
    }

    /// <summary>For the piece of the way that begins there.</summary>
    public float GetModifiedSpeedFromWaypoint(DirectedWaypoint entry) => DataOf(entry)?.GetSpeed(WorldUnitsPerSecond) ?? WorldUnitsPerSecond;

    /// <summary>An outer lane is longer than the middle of the way.</summary>
    public float GetTimeAdjustmentFromOffset(DirectedWaypoint start, DirectedWaypoint end, float endOffset)
    {
        if (!start.Waypoint.Exists() || !end.Waypoint.Exists()) return 1;
        var middle = Across(end.Waypoint.Object.LocalPosition - start.Waypoint.Object.LocalPosition);
        return middle < 1e-4f ? 1 : Across(Beside(end, endOffset) - Beside(start, _offset)) / middle;

        static Vector3 Beside(DirectedWaypoint entry, float offset)
        {
            var node = entry.Waypoint!.Object;
            return node.LocalPosition + Vector3.Transform(entry.Reverse ? -Vector3.UnitX : Vector3.UnitX, node.LocalRotation) * offset;
        }

        static float Across(Vector3 way) => MathF.Abs(way.X) + MathF.Abs(way.Z);
    }

    private static WaypointNodePathFollowerData? DataOf(DirectedWaypoint entry) =>
        entry.Reverse ? entry.Waypoint.OrNull()?.RevFollowerData : entry.Waypoint.OrNull()?.FwdFollowerData;

    private static float LerpAngle(float from, float to, float t) => from + ((to - from) % 360 + 540) % 360 * t - 180 * t;

    private float LeanOf(Quaternion rotation) => Turns.ToDegrees(Ground.ToGround(Object, rotation)).Z;

    /// <summary>Where there is something to do, all come to the same spot.</summary>
    private float LaneAt(WaypointNode node) => node.AnimOverride.Exists() ? 0 : float.Lerp(node.Object.LocalScale.Y, node.Object.LocalScale.X, laneOffset);

    private void RaiseCheckForWaypointTriggers(int index)
    {
        if (DataOf(Path!.DirectedWaypoints[index])?.Trigger is { Length: > 0 } trigger && _animator.ParameterExists(trigger)) _animator!.SetTrigger(trigger);
    }

    private void Arrive(DirectedWaypoint entry)
    {
        _currentWaypoint = entry;
        if (WaypointFollowerManager.Instance.Exists()) WaypointFollowerManager.RaiseFollowerAtWaypoint(this, entry);
    }

    private IEnumerator PauseAt(DirectedWaypoint entry)
    {
        while (Path.Exists() && _pauseInPathWaypointTarget == entry)
        {
            _pausedInPath = true;
            yield return null;
        }

        _pausedInPath = false;
    }

    private IEnumerator Walk(HermiteCurve curve, int index, float endOffset)
    {
        var (from, to) = (Path!.DirectedWaypoints[index], Path.DirectedWaypoints[index + 1]);
        var speed = GetModifiedSpeedFromWaypoint(from);
        var seconds = speed > 0 ? Path.Distances[index] / speed * GetTimeAdjustmentFromOffset(from, to, endOffset) : 0;
        var isEnd = to.Waypoint == Path.DirectedWaypoints[^1].Waypoint;
        var comesToDoSomething = isEnd && to.Waypoint!.AnimOverride.Exists();
        _pathingNodes = true;
        for (var elapsed = StageClock.Delta; elapsed <= seconds && _warpToWaypointTarget == null; elapsed += StageClock.Delta)
        {
            UpdateTransformOnCurve(curve, elapsed / seconds, endOffset);
            if (_restoreOriginalController) SwapInAnimController(_originalAnimController);
            _restoreOriginalController = false;
            if (_animator.ParameterExists(customWalkParam)) _animator!.SetBool(customWalkParam, !comesToDoSomething);
            if (isEnd && _nextAnimController != null && _swapBufferSeconds > seconds - elapsed)
            {
                SwapInAnimController(_nextAnimController);
                _nextAnimController = null;
            }

            yield return null;
        }
    }

    private IEnumerator WalkStraight()
    {
        for (var i = 1; Path.Exists() && i < Path.DirectedWaypoints.Length; i++)
        {
            var entry = Path.DirectedWaypoints[i];
            if (_warpToWaypointTarget != null)
            {
                if (entry != _warpToWaypointTarget) continue;
                PlaceOn(entry.Waypoint);
                _warpToWaypointTarget = null;
            }
            else
            {
                yield return MoveObjectToPoint(i);
            }

            if (!Path.Exists()) yield break;
            Arrive(entry);
            if (i == Path.DirectedWaypoints.Length - 1 && _animator.Exists() && entry.Waypoint.OrNull()?.AnimOverride.OrNull() is { })
                yield return InteractWithWaypoint(entry.Waypoint!);
            yield return PauseAt(entry);
        }
    }

    private IEnumerator MoveObjectToPoint(int index)
    {
        if (!Path!.DirectedWaypoints[index - 1].Waypoint.Exists() || !Path.DirectedWaypoints[index].Waypoint.Exists()) yield break;
        var (start, end) = (Path.DirectedWaypoints[index - 1].Waypoint!.Object.Position, Path.DirectedWaypoints[index].Waypoint!.Object.Position);
        var seconds = Path.Distances[index - 1] / WorldUnitsPerSecond;
        if (seconds < float.Epsilon) yield break;
        Object.LocalRotation = GetLookAtRotation(end);
        for (var elapsed = 0f; elapsed < seconds && _warpToWaypointTarget == null; elapsed += StageClock.Delta)
        {
            Object.Position = Vector3.Lerp(start, end, elapsed / seconds);
            yield return null;
        }
    }
}

using System.Collections;

/// <summary>One way after the other, and what scripts ask for on the way.</summary>
public partial class WaypointPathFollower
{
    private DirectedWaypoint? _warpToWaypointTarget;
    private DirectedWaypoint? _pauseInPathWaypointTarget;
    private bool _pausedInPath;

    public bool IsPathPaused => _pausedInPath;

    /// <summary>He sets out on his way; the callback says that he has arrived.</summary>
    public virtual void StartObjectPathing(Action? callback)
    {
        if (!this.Exists()) return;
        _callback = callback;
        if (Path.Exists() && Path.HasData)
        {
            if (Path.DoNotCache || Path.Curves == null) Path.CalculateCurves();
            PlaceOn(Path.DirectedWaypoints[0].Waypoint);
            if (_animator.Exists() && Path.DirectedWaypoints[^1].Waypoint.OrNull()?.AnimOverride.OrNull() is { } goal)
                (_nextAnimController, _swapBufferSeconds) = (goal.Controller, goal.SwapBufferSeconds);
        }

        StartRoutine(StartPathing());
    }

    /// <summary>He is at the end of his way at once, and stays there.</summary>
    public virtual void StopObjectPathing()
    {
        StopAll();
        if (!this.Exists() || !Path.Exists() || !Path.HasData || Path.DirectedWaypoints[^1] is not { } end || !end.Waypoint.Exists()) return;
        PlaceOn(end.Waypoint);
        _currentWaypoint = end;
    }

    /// <summary>Whoever is still on his way begins at once with what he wants to do at its end.</summary>
    public void ArriveNow()
    {
        if (IsPathing && !IsInteracting && Path.Exists() && Path.HasData) _warpToWaypointTarget = Path.DirectedWaypoints[^1];
    }

    public void PlayNextPath()
    {
        if (this.Exists()) _pathRoutineHandle.Start(StartNextPathFromPath(), this); // his room may go while he arrives
    }

    /// <summary>
    /// An entry of his way by the name of its waypoint, and of what that one stands below. Who has arrived looks along the way he would take next.
    /// </summary>
    public DirectedWaypoint? GetWaypointInPath(string? waypointName, string? waypointParentName)
    {
        var path = Path;
        if (_currentWaypoint != null && (!path.Exists() || _currentWaypoint.Waypoint == target))
        {
            var goal = target;
            path = _currentWaypoint.GetNextPath(ref goal, true);
        }

        return !path.Exists() ? null : Array.Find(path.DirectedWaypoints, entry => entry.Waypoint.Exists() && entry.Waypoint.Object.Name == waypointName
            && (string.IsNullOrEmpty(waypointParentName) || entry.Waypoint.Object.Parent.OrNull()?.Name == waypointParentName));
    }

    /// <summary>He will stop there. False if it doesn't lie on his way.</summary>
    public bool SetPausePathAtWaypointTarget(string? waypointName, string? waypointParentName) =>
        (_pauseInPathWaypointTarget = GetWaypointInPath(waypointName, waypointParentName)) != null;

    /// <summary>He goes on, up to a waypoint if one is named.</summary>
    public void ResumePausedPathToWaypoint(string? waypointTargetName, string? waypointTargetParentName)
    {
        (_pausedInPath, _pauseInPathWaypointTarget) = (false, null);
        if (!string.IsNullOrEmpty(waypointTargetName)) SetPausePathAtWaypointTarget(waypointTargetName, waypointTargetParentName);
    }

    /// <summary>He is there in the next frame, and stops.</summary>
    public void SetWarpToWaypointTarget(string? waypointName, string? waypointParentName)
    {
        _pausedInPath = false;
        _warpToWaypointTarget = _pauseInPathWaypointTarget = GetWaypointInPath(waypointName, waypointParentName);
    }

    /// <summary>What he did leads him elsewhere: he goes on from there.</summary>
    public void ExitInteractionAndStartNewPath(DirectedWaypoint node)
    {
        Release(ref _occupiedWaypoint);
        StopAll();
        Release(ref target);
        (_currentWaypoint, _occupiedWaypoint) = (node, node.Waypoint);
        PlaceOn(node.Waypoint);
        _pathRoutineHandle.Start(StartNextPathFromNode(node), this);
    }

    /// <summary>He is there at once, and stays as long as the player chooses something.</summary>
    public void StandAt(WaypointNode place)
    {
        if (_interactWaypoint == place) return;
        SetAnimControllerOverrideForNode(place.AnimOverride);
        ExitInteractionAndStartNewPath(new(place));
        place.occupied = true;
    }

    private void StopAll()
    {
        StopRoutines();
        (_unwinding, _rotating) = (false, false);
        (_interactComplete, _interactWaypoint) = (true, null);
    }

    private IEnumerator StartNextPathFromPath() => LookForWay(() => Path.OrNull()?.SelectNextPath(ref target));

    private IEnumerator StartNextPathFromNode(DirectedWaypoint entry) => LookForWay(() => entry.GetNextPath(ref target, false));

    private IEnumerator LookForWay(Func<WaypointPath?> look)
    {
        while (EntityType == RoomEntityManager.RoomEntityType.Marzel && (ZoneEnd.WaitsHere || WaypointAnimatorOverride.dialogCount > 0))
            yield return StayHere();
        for (var i = 0; i < kNumPathFrames; i++)
        {
            if (look().OrNull() is { } next)
            {
                Path = next;
                StartNewPath();
                yield break;
            }

            yield return null;
        }

        DespawnEntity();
    }

    /// <summary>Nobody turns his back on the room that he has just finished, nor on what he asks for.</summary>
    private IEnumerator StayHere()
    {
        if (_currentWaypoint?.Waypoint.OrNull() is { AnimOverride: { } place } here && place.Exists()) yield return InteractWithWaypoint(here);
        yield return null;
    }

    private void StartNewPath()
    {
        _occupiedWaypoint = target;
        StartObjectPathing(PlayNextPath);
    }
}

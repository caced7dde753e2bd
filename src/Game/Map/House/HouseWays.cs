using System.Collections;

/// <summary>The way to a room, from wherever the player is.</summary>
public static class HouseWays
{
    /// <summary>On the map, there is a home only after the first visit.</summary>
    public static bool AreOpen =>
        TransitionManager.Instance.OrNull() is not { IsMapState: true } || GameProgressManager.Instance.OrNull()?.IsCurrentRegionIn3DRoomProgress() == true;

    /// <summary>Through the door, unless the player is there already, or on his way to somewhere.</summary>
    public static void GoTo(string zoneId)
    {
        if (RoomManager.Instance.OrNull() is not { } rooms) Enter(zoneId, null);
        else if (IsFree(zoneId)
            && !rooms.IsTravelling
            && (TransitionManager.Instance.OrNull()?.IsRoomState != true || rooms.GetCurrentRoom()?.ContainsZone(zoneId) != true))
            rooms.StartRoutine(rooms.GoToZoneCr(zoneId, true));
    }

    /// <summary>What is done in a room; whoever isn't at home goes there first.</summary>
    public static void Do(string zoneId, IEnumerator thing)
    {
        if (RoomManager.Instance.OrNull() is { } rooms) rooms.StartRoutine(thing);
        else Enter(zoneId, thing);
    }

    private static bool IsFree(string zoneId) =>
        !Journeys.IsUnderWay && SocketManager.Instance.OrNull()?.GetZoneLockState(zoneId) == SocketManager.LockState.Unlocked;

    /// <summary>From the map: the rooms are built only at home.</summary>
    private static void Enter(string zoneId, IEnumerator? thing)
    {
        if (!AreOpen || !IsFree(zoneId) || TransitionManager.Instance.OrNull() is not { } transitions) return;
        SocketManager.Instance!.ZoneIdOverride = zoneId;
        transitions.TransitionToRoom(() => RoomManager.Instance.OrNull()?.StartRoutine(DoInside(thing)));
    }

    private static IEnumerator DoInside(IEnumerator? thing)
    {
        while (Journeys.IsUnderWay || RoomManager.Instance.OrNull() is not { SceneLoadComplete: true }) yield return null;
        if (thing != null) yield return thing;
    }
}

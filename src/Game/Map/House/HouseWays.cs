/// <summary>The way to a room, from wherever the player is.</summary>
public static class HouseWays
{
    /// <summary>Through the door, unless the player is there already, or on his way to somewhere.</summary>
    public static void GoTo(string zoneId)
    {
        if (RoomManager.Instance.OrNull() is not { } rooms || SocketManager.Instance.OrNull() is not { } sockets) return;
        if (Journeys.IsUnderWay || rooms.IsTravelling || sockets.GetZoneLockState(zoneId) != SocketManager.LockState.Unlocked) return;
        if (TransitionManager.Instance.OrNull()?.IsRoomState != true || rooms.GetCurrentRoom()?.ContainsZone(zoneId) != true) rooms.StartRoutine(rooms.GoToZoneCr(zoneId, true));
    }
}

using System.Collections;

/// <content>Where what was won at the fair stands in the house.</content>
public sealed partial class GoldenTicketRewardHelper
{
    private const float TimeToLook = 2.5f;

    /// <summary>Who had more lanterns than open rooms has one to put up when the next room opens.</summary>
    public static void PutUpTheRest()
    {
        foreach (var item in JXInventoryManager.Instance.OrNull()?.GetAllItems("socketItems") ?? [])
            if (GoldenTicketManager.IsSocketItemGTLEItem(item)
                && SocketManager.Instance.OrNull() is { } sockets
                && sockets.GetSocketForItem(item) == null
                && PutUp(item) is { } spot)
                sockets.RemoveDelayedSocketFilledState(spot);
    }

    /// <summary>
    /// It has its place at once: the golden one that of the first, any other its own, or else what is free. Until he is led there, the spot keeps its old look.
    /// </summary>
    /// <returns>The spot; null if there is none.</returns>
    private static string? PutUp(string item, string? instead = null)
    {
        if (SocketManager.Instance.OrNull() is not { } sockets) return null;
        var spots = sockets.GetOwnedKeystoneSockets().ConvertAll(pair => sockets.GetSocketData(pair.socketId)!);
        var own = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(item)?.socketId;
        var spot = spots.Find(spot => instead != null && spot.HasSocketItem(instead))
            ?? spots.Find(spot => spot.SocketItem == null && spot.id == own)
            ?? spots.Find(static spot => spot.SocketItem == null);
        if (spot == null) return null;
        sockets.SetDelayedSocketFilledState(spot.id);
        sockets.SetSocketDataItem(spot, item, skipSocketChangeEvent: true, skipFtue: true);
        return spot.id;
    }

    /// <summary>There it appears before his eyes. He may have read of it on the map.</summary>
    public static IEnumerator LeadToSpot(string item)
    {
        if (TransitionManager.Instance.OrNull() is { IsMapState: true } transitions) transitions.TransitionToRoom();
        yield return AwaitHome();
        if (SocketManager.Instance.OrNull() is not { } sockets || RoomManager.Instance.OrNull() is not { } rooms || !GlobalHelper.IsInRoomState()) yield break;
        if (sockets.GetSocketForItem(item) is not { ProtoSocketZone: { } zone } socket)
        {
            yield return SayThatAllAreTaken(sockets);
            yield break;
        }

        if (rooms.GetCurrentZoneId() != zone.id) yield return rooms.GoToZoneCr(zone.id);
        while (Journeys.IsUnderWay) yield return null;
        sockets.GetSocketObjectById(socket.id).OrNull()?.FocusAtSocket(false, false);
        yield return Wait.Seconds(1);
        sockets.RemoveDelayedSocketFilledState(socket.id);
        yield return Wait.Seconds(TimeToLook);
    }

    /// <summary>Before the nearest of them. The next room has one for it.</summary>
    private static IEnumerator SayThatAllAreTaken(SocketManager sockets)
    {
        string? spot = null;
        sockets.GoToNearestTrophySpot(taken => spot = taken);
        yield return Wait.Seconds(1);
        while (Journeys.IsUnderWay || RoomManager.Instance.OrNull() is { IsTravelling: true }) yield return null;
        sockets.TrophySpotLocked(spot);
        while (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true) yield return null;
    }
}

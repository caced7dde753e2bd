using System.Collections;

/// <content>Where what was won at the fair stands in the house.</content>
public sealed partial class GoldenTicketRewardHelper
{
    private const float TimeToLook = 2.5f;

    /// <summary>It has its place at once, the golden one that of the first. Until he is led there, the spot keeps its old look.</summary>
    private static void PutUp(string item, string? instead = null)
    {
        if (SocketManager.Instance.OrNull() is not { } sockets) return;
        var spots = sockets.GetOwnedKeystoneSockets().ConvertAll(pair => sockets.GetSocketData(pair.socketId));
        if ((spots.Find(spot => instead != null && spot?.HasSocketItem(instead) == true) ?? spots.Find(static spot => spot is { SocketItem: null })) is not { } socket) return;
        sockets.SetDelayedSocketFilledState(socket.id);
        sockets.SetSocketDataItem(socket, item, skipSocketChangeEvent: true, skipFtue: true);
    }

    /// <summary>There it appears before his eyes.</summary>
    private static IEnumerator LeadToSpot(string item)
    {
        if (SocketManager.Instance.OrNull() is not { } sockets || RoomManager.Instance.OrNull() is not { } rooms || !GlobalHelper.IsInRoomState()) yield break;
        if (sockets.GetSocketForItem(item) is not { ProtoSocketZone: { } zone } socket) yield break;
        if (rooms.GetCurrentZoneId() != zone.id) yield return rooms.GoToZoneCr(zone.id);
        while (Journeys.IsUnderWay) yield return null;
        sockets.GetSocketObjectById(socket.id).OrNull()?.FocusAtSocket(false, false);
        yield return Wait.Seconds(1);
        sockets.RemoveDelayedSocketFilledState(socket.id);
        yield return Wait.Seconds(TimeToLook);
    }
}

/*
 * Goes through zones, sockets and socket items, and reports each fault at the line of its record.
 * Zones are gathered first, because every socket is then matched with them by number. A socket is
 * also followed up its parents to find a ring, and its items are searched for one that is open to
 * everybody.
 */
namespace ContentBuilder.Data;

/// <summary>
/// Looks whether the house can be furnished to its end: every spot is reached from the first one, stands in a zone, and has something that every player can
/// put there. Otherwise somebody buys a spot and stands before it for ever.
/// </summary>
internal sealed class HouseChecker(IReadOnlyDictionary<string, ProtoData> records, IReadOnlyDictionary<string, Outline> lines, IReadOnlySet<string> pictures)
{
    public void Check()
    {
        var zones = records.Values.OfType<ProtoSocketZone>().ToList();
        foreach (var zone in zones)
        {
            if (!string.IsNullOrEmpty(zone.parentSocketId) && records.GetValueOrDefault(zone.parentSocketId) is not ProtoSocket)
                Report(zone, $"there is no Socket \"{zone.parentSocketId}\"");
            // Find gives the first zone of a number, so only the later ones are reported.
            if (zones.Find(other => other.zoneNumber == zone.zoneNumber) != zone) Report(zone, $"there is a zone {zone.zoneNumber} already");
        }

        foreach (var socket in records.Values.OfType<ProtoSocket>())
        {
            if (zones.TrueForAll(zone => zone.zoneNumber != socket.zoneNum)) Report(socket, $"there is no zone {socket.zoneNum}");
            if (IsInRing(socket)) Report(socket, "it waits for itself: follow parentSocketId");
            var designs = records.Values.OfType<ProtoSocketItem>().Where(item => item.socketId == socket.id).ToList();
            // A socket with suppressMarket or with a default item needs no design for everybody.
            if (!socket.suppressMarket && string.IsNullOrEmpty(socket.defaultSocketItemId) && !designs.Exists(item => IsForEverybody(item, socket)))
                Report(socket, "nothing can be put there: it needs a SocketItem without a price that is open as early as the spot");
        }

        // Each item needs two pictures: one by its template name, one with "-pencil" behind it.
        foreach (var item in records.Values.OfType<ProtoSocketItem>())
            foreach (var picture in (string[])[item.itemTemplateName ?? "", item.itemTemplateName + "-pencil"])
                if (!pictures.Contains(picture)) Report(item, $"there is no picture \"{picture}\"");
    }

    /// <summary>
    /// A threshold below 1 counts as 1: an item of level 1 suits a socket with threshold 0, one of
    /// level 6 doesn't suit threshold 5.
    /// </summary>
    private static bool IsForEverybody(ProtoSocketItem item, ProtoSocket socket) =>
        item is { costAmount: <= 0, keystoneItem: false, dependencies: null, buyableExpression: null }
            && item.levelUnlock <= Math.Max(1, socket.levelThreshold);

    private bool IsInRing(ProtoSocket socket)
    {
        var seen = new HashSet<string>();
        // The walk ends when a parent is missing or is no socket. With A below B and B below A,
        // the third step meets A again and gives true; a socket that merely leads into such a ring
        // gives true as well.
        for (var one = socket; one != null; one = records.GetValueOrDefault(one.parentSocketId ?? "") as ProtoSocket)
            if (!seen.Add(one.id)) return true;
        return false;
    }

    /// <summary>
    /// Every record reported here needs an entry in lines, or the lookup throws.
    /// </summary>
    private void Report(ProtoData record, string problem) => lines[record.id].Report(problem);
}

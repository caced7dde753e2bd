/// <summary>A spot of a painted room: its drawing, and the places for the thing and for what is said about it.</summary>
[TemplateBook]
internal static class SpotTemplate
{
    /// <summary>Of spots that no plan of a room has: they come later, to the place that their record names.</summary>
    public const string Folder = "SocketPrefabs/";

    /// <summary>In units of the room: what is smaller than a finger can be touched all the same.</summary>
    private const float LeastTouch = 1.1f;

    /// <summary>From so far one sees the thing whole, and its neighbours.</summary>
    private const float Distance = 7;

    /// <summary>So much fits above the sheet with the designs; of what is higher, the lower part counts.</summary>
    private const float Seen = 4.4f;

    /// <summary>A price above a thing must still be in the room.</summary>
    private const float Highest = 3.1f;

    /// <summary>What is taller reaches the ceiling, with a rope or a pipe. Its price hangs where a hand can take it.</summary>
    private const float Tallest = 5;
    private const float Hand = 3.1f;

    public static void Register() => Templates.AddFamily(Folder, BuildForRepair);

    /// <summary>It comes with its order, and no room ends with it.</summary>
    public static void BuildForRepair(SceneObject thing, string id)
    {
        var place = SocketManager.Instance.OrNull()?.GetLocPositionForSocket(id) ?? default;
        Build(thing, new(id, place.X * SpriteRenderer.CellUnits + RoomSpace.Width / 2, RoomSpace.Height / 2 - place.Y * SpriteRenderer.CellUnits));
        thing.LocalPosition += new Vector3(0, 0, place.Z);
        var socket = thing.Get<SocketObject>()!;
        (socket.IsForMaintenance, socket.zoneSocketPosition) = (true, SocketObject.EZonePositionType.Normal);
    }

    public static void Build(SceneObject thing, RoomSpot spot)
    {
        (thing.LocalPosition, thing.Layer) = (spot.Place, Layers.Index("Sockets"));
        var picture = PictureAtlas.Find(DrawingOf(spot.Name));
        var drawing = thing.AddChild("Drawing");
        var sprite = drawing.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.SortingOrder) = (picture, RoomSpace.ThingOrder));
        drawing.Add<SpotDrawing>();
        var bounds = sprite.Bounds;
        var lost = MathF.Max(0, bounds.Top - spot.Reach / SpriteRenderer.CellUnits);
        thing.Add<HitArea>(area => (area.Center, area.Size) =
            (new(bounds.Center - new Vector2(0, lost / 2), 0), new(Vector2.Max(bounds.Size - new Vector2(0, lost), new(LeastTouch)), .0001f)));
        if (spot.Name.StartsWith(OrderBoardProgressManager.PlaceOfBoard, StringComparison.Ordinal)) thing.Add<OrderBoardMachineSocketObject>(Fill);
        else thing.Add<SocketObject>(Fill);
        // Nobody misses a prize that he hasn't won.
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>(spot.Name) is { keystoneSocket: true, skipPurchase: true }) sprite.Picture = null;
        Bees.Build(thing, spot, bounds);

        void Fill(SocketObject socket)
        {
            (socket.SocketId, socket.zoneSocketPosition) = (spot.Name, PlaceInZone(spot.Name));
            (socket.anchor, socket.PredebrisAnchor) = (thing.AddChild("Anchor"), drawing);
            socket.MarkerAnchor = thing.AddChild("Middle", middle => middle.LocalPosition = new(bounds.Center, -.0001f));
            socket.PriceAnchor = thing.AddChild("Top", top => top.LocalPosition = new(PlaceOfPrice(spot, bounds), -.0001f));
            socket.accentDelayTimeSeconds = 0;
            socket.kStarFocusOffset = new(bounds.Center.X, bounds.Center.Y + 1, -Distance);
            (socket.marketFocusOffset, socket.marketFocusZoom) = (new(bounds.Center.X, bounds.Bottom + MathF.Min(bounds.Height, Seen) / 2 - 1.6f, 0), .82f);
            (socket.completeOffset, socket.completeZoom) = (new(bounds.Center, 0), 1);
        }
    }

    /// <summary>Above the thing, or on the free part of what lies below others.</summary>
    private static Vector2 PlaceOfPrice(RoomSpot spot, Rect bounds) => spot is { Foot: not null, Y: > RoomSpace.PaintedFloor }
        ? bounds.Center - new Vector2(bounds.Width * .27f, 0)
        : new(bounds.Center.X, MathF.Min(bounds.Height > Tallest ? bounds.Bottom + Hand : bounds.Top, Highest - spot.Place.Y));

    /// <summary>With the last spot of a zone the next one opens.</summary>
    private static SocketObject.EZonePositionType PlaceInZone(string socketId)
    {
        var sockets = JXProtoDatabase.GetDataByType<ProtoSocket>(true);
        if (sockets?.GetValueOrDefault(socketId) is not { keystoneSocket: false } socket) return SocketObject.EZonePositionType.Normal;
        if (sockets.Values.All(next => next.parentSocketId != socketId || next.zoneNum != socket.zoneNum)) return SocketObject.EZonePositionType.ZoneEndSocket;
        return sockets.GetValueOrDefault(socket.parentSocketId ?? "")?.zoneNum == socket.zoneNum
            ? SocketObject.EZonePositionType.Normal
            : SocketObject.EZonePositionType.ZoneStartSocket;
    }

    /// <summary>That of the first design.</summary>
    private static string DrawingOf(string socketId) =>
        JXProtoDatabase.GetDataByType<ProtoSocketItem>(true)?.Values.FirstOrDefault(item => item.socketId == socketId)?.itemTemplateName + "-pencil";
}

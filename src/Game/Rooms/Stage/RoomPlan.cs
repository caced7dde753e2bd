/// <summary>
/// A painted room: the picture of its walls and floor, its zone, the left edge of its window, the place where Pikko sits, and where its things stand. A thing's
/// name is that of its socket, and begins the names of its pictures: "rug-braided", and "rug-braided-pencil" for the drawing.
/// </summary>
public sealed record RoomPlan(string Name, string ZoneId, float? Window, Vector2 Perch, RoomSpot[] Spots)
{
    private static readonly RoomPlan[] _all =
    [
        new("living-room", "socketZone_01", 296, new(372, 393),
        [
            new("curtains", 411, 154), new("picture", 766, 176), new("shelf", 1076, 206), new("hearth", 1076, 546), new("rug", 660, 628, 522),
            new("plant", 236, 610),
            new("lamp", 860, 604), new("armchair", 652, 626), new("lantern-stand", 484, 530),
        ]),
        new("kitchen", "socketZone_02", 475, new(908, 355),
        [
            new("window", 580, 112), new("rack", 811, 216), new("sink", 580, 540), new("stove", 300, 548), new("dresser", 1080, 552), new("mat", 676, 652, 522),
            new("table", 676, 668), new("ceiling-lamp", 958, 0, 600), new("star-stand", 790, 546),
        ]),
        new("workshop", "socketZone_03", 412, new(482, 309),
        [
            new("flyer", 214, 105), new("window-seat", 520, 546), new("paints", 1082, 552), new("voyage", 206, 612), new("carpet", 700, 640, 522),
            new("desk", 818, 652) { Reach = 203 },
            new("stool", 566, 672), new("lantern", 856, 120, 660), new("zone016_Orderboard_Machine", 768, 366, 300),
            new("zone016_Orderboard_Machine_2", 768, 366, 301),
            new("zone016_Orderboard_Machine_3", 768, 366, 302), new("apple-stand", 356, 560),
        ]),
        new("terrace", "socketZone_04", null, new(1180, 388),
        [
            new("swing", 205, 596), new("hive", 394, 540), new("oven", 766, 562), new("flower-bed", 1168, 558), new("fountain", 562, 606),
            new("garden-table", 1006, 696),
            new("cart", 214, 702), new("lights", 762, 68, 600),
        ]),
    ];

    public static IReadOnlyList<RoomPlan> All => _all;

    public static RoomPlan? OfZone(string? zoneId) => Array.Find(_all, plan => plan.ZoneId == zoneId);

    /// <summary>The plan of the room in which that socket is, and its spot there.</summary>
    public static (RoomPlan Room, RoomSpot Spot)? OfSocket(string? socketId)
    {
        foreach (var plan in _all)
            if (Array.Find(plan.Spots, spot => spot.Name == socketId) is { } spot) return (plan, spot);
        return null;
    }
}

/// <summary>
/// In units of the painting, from its upper left corner. What hangs or lies flat has a foot of its own: the height of the floor that it is as near as.
/// </summary>
public sealed record RoomSpot(string Name, float X, float Y, float? Foot = null)
{
    /// <summary>Up to this height it is touched. What rises above that, as a lamp does, leaves the press to what hangs behind it.</summary>
    public float Reach { get; init; } = float.MaxValue;

    public Vector3 Place => RoomSpace.At(X, Y, Foot);
}

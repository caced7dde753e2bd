/// <summary>Where the ways run on the picture of the hill, in its units from the upper left corner.</summary>
public static class LookoutHill
{
    public const string Picture = "lookout-hill";

    public static readonly Vector2 Size = new(640, 950);

    /// <summary>The door of the tower.</summary>
    public static readonly Vector2 Top = new(320, 150);

    public static readonly Vector2 Foot = new(320, 840);

    private static readonly Vector2[] _brook =
        [new(205, 873), new(123, 829), new(123, 747), new(116, 660), new(142, 577), new(138, 488), new(194, 416), new(248, 340)];
    private static readonly Vector2[] _wood =
        [new(345, 831), new(308, 765), new(338, 696), new(302, 630), new(335, 562), new(310, 491), new(329, 419), new(311, 345)];
    private static readonly Vector2[] _heather =
        [new(435, 873), new(517, 829), new(514, 748), new(521, 662), new(499, 579), new(498, 490), new(445, 416), new(392, 340)];

    /// <summary>The steps share their way evenly, however many there are.</summary>
    public static Vector2 PlaceOf(EPathLayout layout, int step, int steps)
    {
        var way = layout switch { EPathLayout.MIDDLE => _wood, EPathLayout.TOP => _heather, _ => _brook };
        var along = steps < 2 ? 0 : Math.Clamp(step / (steps - 1f), 0, 1) * (way.Length - 1);
        var stone = Math.Min((int)along, way.Length - 2);
        return Vector2.Lerp(way[stone], way[stone + 1], along - stone);
    }

    /// <summary>What lies further up looks smaller.</summary>
    public static float SizeAt(Vector2 place) => .62f + place.Y / 1300;

    /// <summary>From the middle of the picture, upwards.</summary>
    public static Vector3 ToLocal(Vector2 place) => new(place.X - Size.X / 2, Size.Y / 2 - place.Y, 0);
}

/// <summary>
/// How a region looks on the map: its scenery in the distance, the ground along the way, and who lives where on it. Places are units from the upper left corner
/// of the ground, which is two screens wide.
/// </summary>
public sealed record RegionPlan(string Region, string Scenery, string Ground, string Neighbour, float NeighbourX)
{
    /// <summary>Of the land, and of a screen.</summary>
    public const float Width = 2560, Height = 720;

    private const float FirstLevel = 300, LastLevel = 2110, MostBetween = 560;

    private static readonly RegionPlan[] _all =
    [
        new(
            "region_gate", "orchard", "gate", "quince",
            560) { Garland = new(1190, 366), Perches = [new(690, 478), new(1084, 478), new(1756, 478)], Chimneys = [new(397, 256)] },
        new(
            "region_orchard", "orchard", "orchard", "strawick",
            880) { Kite = "kite-rose", Garland = new(1410, 366), Perches = [new(420, 476), new(1296, 476), new(1960, 476)] },
        new("region_harbour", "harbour", "harbour", "lumara", 1130)
        {
            HasSea = true,
            Kite = "kite-violet",
            Garland = new(1240, 340),
            Perches = [new(620, 474), new(1420, 474), new(1960, 474)],
            Chimneys = [new(826, 258)],
        },
        new("region_mill_wood", "mill-wood", "mill-wood", "maneth", 1250)
        {
            Leaves = 4, Kite = "kite-teal", Garland = new(2216, 380), Perches = [new(396, 462), new(760, 480), new(2290, 482)], Chimneys = [new(1766, 246)],
        },
        new(
            "region_snowy_hills", "snowy-hills", "snowy-hills", "ferrick",
            900) { IsNight = true, Garland = new(1226, 350), Chimneys = [new(422, 270), new(1852, 270)] },
        new("region_greenhouse", "greenhouse", "greenhouse", "lumara", 760) { IsNight = true, Leaves = 4, Garland = new(1290, 330) },
    ];

    public static IReadOnlyList<RegionPlan> All => _all;

    /// <summary>No clouds are seen.</summary>
    public bool IsNight { get; init; }

    /// <summary>Light runs over the water in the distance.</summary>
    public bool HasSea { get; init; }

    /// <summary>The kinds of what is blown through the air.</summary>
    public int Leaves { get; init; } = 3;

    /// <summary>The picture of one that flies there.</summary>
    public string Kite { get; init; } = "";

    /// <summary>It is hung up when the region's last level is won.</summary>
    public Vector2 Garland { get; init; }

    /// <summary>Where little birds sit.</summary>
    public Vector2[] Perches { get; init; } = [];

    /// <summary>Where it smokes.</summary>
    public Vector2[] Chimneys { get; init; } = [];

    /// <summary>The region behind it, or before it.</summary>
    public static RegionPlan? Beside(string? region, int way) =>
        Array.FindIndex(_all, plan => plan.Region == region) is >= 0 and var index ? _all.ElementAtOrDefault(index + way) : null;

    /// <summary>The height of the way, as it was painted.</summary>
    public static float WayAt(float x) => 556 + 20 * MathF.Sin(x / Width * MathF.Tau * 2.5f + .4f);

    /// <summary>Where one of a region's levels lies on the way.</summary>
    public static float PlaceOf(int index, int count) => FirstLevel + index * MathF.Min(MostBetween, (LastLevel - FirstLevel) / Math.Max(1, count - 1));

    /// <summary>In the world: its middle is (0, 0), and the ground lies at z = 0.</summary>
    public static Vector3 At(float x, float y, float z = 0) => new((x - Width / 2) / SpriteRenderer.CellUnits, (Height / 2 - y) / SpriteRenderer.CellUnits, z);
}

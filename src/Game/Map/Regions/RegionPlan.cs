/// <summary>
/// How a region looks on the map: its scenery in the distance, the ground along the way, who lives there, what blows through the air, and where chimneys
/// smoke. Little birds sit on its perches, and a garland is hung up when all its levels are won. Places are units from the upper left corner of the ground, which is two screens wide.
/// </summary>
public sealed record RegionPlan(string Region, string Scenery, string Ground, string Neighbour, float NeighbourX, int Leaves, bool IsNight, Vector2 Garland, Vector2[] Perches, Vector2[] Chimneys)
{
    /// <summary>Of the land, and of a screen.</summary>
    public const float Width = 2560, Height = 720;

    private const float FirstLevel = 300, LastLevel = 2230, MostBetween = 560;

    private static readonly RegionPlan[] _all =
    [
        new("region_gate", "orchard", "gate", "quince", 560, 3, false, new(1190, 366), [new(690, 478), new(1084, 478), new(1756, 478)], [new(397, 256)]),
        new("region_orchard", "orchard", "orchard", "strawick", 880, 3, false, new(1410, 366), [new(420, 476), new(1296, 476), new(1960, 476)], []),
        new("region_harbour", "harbour", "harbour", "lumara", 1130, 3, false, new(1240, 340), [new(620, 474), new(1420, 474), new(1960, 474)], [new(826, 258)]),
        new("region_mill_wood", "mill-wood", "mill-wood", "maneth", 1250, 4, false, new(2216, 380), [new(396, 462), new(760, 480), new(2290, 482)], [new(1766, 246)]),
        new("region_snowy_hills", "snowy-hills", "snowy-hills", "ferrick", 900, 3, true, new(1226, 350), [], [new(422, 270), new(1852, 270)]),
        new("region_greenhouse", "greenhouse", "greenhouse", "lumara", 760, 4, true, new(1290, 330), [], []),
    ];

    public static IReadOnlyList<RegionPlan> All => _all;

    /// <summary>The region behind it, or before it.</summary>
    public static RegionPlan? Beside(string? region, int way) =>
        Array.FindIndex(_all, plan => plan.Region == region) is >= 0 and var index ? _all.ElementAtOrDefault(index + way) : null;

    /// <summary>The height of the way, as it was painted.</summary>
    public static float WayAt(float x) => 566 + 30 * MathF.Sin(x / Width * MathF.Tau * 2.5f + .4f);

    /// <summary>Where one of a region's levels lies on the way.</summary>
    public static float PlaceOf(int index, int count) => FirstLevel + index * MathF.Min(MostBetween, (LastLevel - FirstLevel) / Math.Max(1, count - 1));

    /// <summary>In the world: its middle is (0, 0), and the ground lies at z = 0.</summary>
    public static Vector3 At(float x, float y, float z = 0) => new((x - Width / 2) / SpriteRenderer.CellUnits, (Height / 2 - y) / SpriteRenderer.CellUnits, z);
}

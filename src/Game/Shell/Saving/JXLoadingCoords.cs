/// <summary>
/// The world is saved in square pieces. This names them, and says in which order they are loaded: ring by ring around the
/// middle of the map.
/// </summary>
public static class JXLoadingCoords
{
    /// <param name="index">Its place in the order.</param>
    public readonly record struct CoordInfo(int index, int x, int y);

    private const int MostRings = 150;

    private static List<string> binsInLoadOrder = [];

    /// <summary>How long a piece's edge is, in tiles of the map.</summary>
    public static int tileSize => JXProtoDatabase.GetSetting("tilesPerExpansion");

    /// <summary>The piece in which a place of the map lies.</summary>
    public static string GetLoadingBin(int x, int y)
    {
        var size = Math.Max(1, tileSize);
        return BinOf((int)MathF.Floor((float)x / size), (int)MathF.Floor((float)y / size));
    }

    /// <summary>All objects are kept with the middle of the map; "" before the world was visited.</summary>
    public static string GetLoadingBin(SceneObject entity) => binsInLoadOrder.Count > 0 ? binsInLoadOrder[0] : "";

    public static IEnumerable<CoordInfo> RingGenerator(int maxRing)
    {
        int centerX = JXProtoDatabase.GetSetting("mapChunkCenterX"), centerY = JXProtoDatabase.GetSetting("mapChunkCenterZ");
        var index = 0;
        yield return new CoordInfo(index, centerX, centerY);
        for (var ring = 1; ring <= maxRing; ring++)
        {
            var (x, y) = (centerX - ring, centerY - ring);
            foreach (var (stepX, stepY) in ((int, int)[])[(1, 0), (0, 1), (-1, 0), (0, -1)])
                for (var i = 0; i < 2 * ring; i++)
                {
                    yield return new CoordInfo(++index, x, y);
                    (x, y) = (x + stepX, y + stepY);
                }
        }
    }

    /// <summary>All pieces of the map, the middle first.</summary>
    public static IEnumerable<string> VisitLoadingCoords()
    {
        var maxRing = Math.Max(Math.Abs((int)JXProtoDatabase.GetSetting("mapChunkCenterX")), Math.Abs((int)JXProtoDatabase.GetSetting("mapChunkCenterZ")));
        binsInLoadOrder.Clear();
        foreach (var place in RingGenerator(maxRing))
        {
            binsInLoadOrder.Add(BinOf(place.x, place.y));
            yield return binsInLoadOrder[^1];
        }
    }

    /// <summary>When its turn to be loaded comes; pieces that the last visit didn't reach are numbered on.</summary>
    public static int GetLoadingBinIndex(string loadingBin)
    {
        if (binsInLoadOrder.IndexOf(loadingBin) is >= 0 and var known) return known;
        foreach (var place in RingGenerator(MostRings).Skip(binsInLoadOrder.Count))
        {
            binsInLoadOrder.Add(BinOf(place.x, place.y));
            if (binsInLoadOrder[^1] == loadingBin) return place.index;
        }

        throw new ArgumentException($"If this line is reached, the algorithm is broken.  Attempted bin: '{loadingBin}'");
    }

    private static string BinOf(int x, int y) => $"{x},{y}";
}

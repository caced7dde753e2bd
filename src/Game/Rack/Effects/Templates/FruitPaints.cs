namespace CoreRack;

/// <summary>The six colours of fruit: what their pictures are called, and the colour in which their points are written and by which effects know them.</summary>
internal static class FruitPaints
{
    private static readonly (string Name, Color Color)[] _paints =
    [
        ("Red", Color.Hex("FF8069")), ("Orange", Color.Hex("FFAE42")), ("Yellow", Color.Hex("FFE060")),
        ("Green", Color.Hex("B4E35A")), ("Blue", Color.Hex("86BEFF")), ("Violet", Color.Hex("D09BF2")),
    ];

    public static IEnumerable<string> Names => _paints.Select(paint => paint.Name);

    /// <summary>Null for what isn't one of them.</summary>
    public static Color? Find(string name)
    {
        foreach (var paint in _paints)
            if (paint.Name == name) return paint.Color;
        return null;
    }

    /// <summary>The one that looks most like it.</summary>
    public static string FindNearest(Color color)
    {
        var (best, smallest) = ("", float.MaxValue);
        foreach (var (name, paint) in _paints)
        {
            var distance = Vector3.DistanceSquared(new(color.R, color.G, color.B), new(paint.R, paint.G, paint.B));
            if (distance < smallest) (best, smallest) = (name, distance);
        }

        return best;
    }
}

namespace CoreRack;

/// <summary>
/// The six colours of fruit: what their pictures are called, and the colour in which their points are written and by which effects know them.
/// </summary>
internal static class FruitPaints
{
    private static readonly (string Name, Color Color)[] _paints =
    [
        ("Red", Color.Hex("F4614A")), ("Orange", Color.Hex("FFA938")), ("Yellow", Color.Hex("FFDF55")),
        ("Green", Color.Hex("B2D650")), ("Blue", Color.Hex("62A2EA")), ("Violet", Color.Hex("B063CF")),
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

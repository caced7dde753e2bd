namespace Stage;

/// <summary>One way to write: dark ink on paper, or cream with an ink edge where it stands on colour.</summary>
/// <param name="Letters">The glyph page.</param>
/// <param name="Edge">The ink around the letters; none on paper.</param>
public sealed record TextStyle(string Letters, float Size, Color Color, Color? Edge = null)
{
    public static readonly Color Ink = Color.Hex("54405E");
    public static readonly Color SoftInk = Color.Hex("8A6F78");
    public static readonly Color Cream = Color.Hex("FFFDF2");

    /// <summary>Around the words of what can't be used.</summary>
    public static readonly Color GreyInk = Color.Hex("8A8480");

    public static readonly TextStyle Title = new("title", 38, Cream, Color.Hex("74304A"));
    public static readonly TextStyle Headline = new("headline", 32, Ink);
    public static readonly TextStyle Lead = new("lead", 24, SoftInk);
    public static readonly TextStyle Body = new("body", 20, Ink);
    public static readonly TextStyle Note = new("note", 16.5f, SoftInk);
    public static readonly TextStyle Figure = new("figure", 24, Ink);
    public static readonly TextStyle BigFigure = new("big-figure", 60, Ink);
    public static readonly TextStyle Press = new("press", 36, Cream, Color.Hex("234A3A"));
    public static readonly TextStyle SmallPress = new("small-press", 22, Cream, Color.Hex("234A3A"));
    public static readonly TextStyle Plate = new("plate", 16.5f, Cream, Color.Hex("1E2F6B"));

    /// <summary>Below this nobody reads from an armchair.</summary>
    private const float Smallest = 15;

    /// <summary>The same letters in another size.</summary>
    public TextStyle Sized(float size) => this with { Size = MathF.Max(Smallest, size) };

    /// <summary>With the ink that fits the colour below: "green", "rose"...; on white it is dark without an edge.</summary>
    public TextStyle On(string ground) => Grounds.TryGetValue(ground, out var ink)
        ? this with { Edge = Size < 30 ? ink.Fade(.9f) : ink }
        : this with { Size = Size * .9f, Color = Ink, Edge = null };

    private static readonly Dictionary<string, Color> Grounds = new()
    {
        ["green"] = Color.Hex("2F5A38"), ["amber"] = Color.Hex("8A4A1C"), ["gold"] = Color.Hex("8A4A1C"), ["blue"] = Color.Hex("28496E"),
        ["red"] = Color.Hex("70243A"), ["violet"] = Color.Hex("46306E"), ["rose"] = Color.Hex("74304A"), ["teal"] = Color.Hex("1F4654"),
        ["disabled"] = GreyInk,
    };
}

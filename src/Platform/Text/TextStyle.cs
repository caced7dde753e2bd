namespace Stage;

/// <summary>One way to write: dark ink on paper, or cream with an ink edge where it stands on colour.</summary>
/// <param name="Letters">The glyph page.</param>
/// <param name="Edge">The ink around the letters; none on paper.</param>
public sealed record TextStyle(string Letters, float Size, Color Color, Color? Edge = null)
{
    public static TextStyle Title => new("title", 38, Cream, Rose);
    public static TextStyle Headline => new("headline", 32, Ink);
    public static TextStyle Lead => new("lead", 24, Soft);
    public static TextStyle Body => new("body", 20, Ink);
    public static TextStyle Note => new("note", 16.5f, Soft);
    public static TextStyle Figure => new("figure", 24, Ink);
    public static TextStyle BigFigure => new("big-figure", 60, Ink);
    public static TextStyle Press => new("press", 36, Cream, Leaf);
    public static TextStyle SmallPress => new("small-press", 22, Cream, Leaf);
    public static TextStyle Plate => new("plate", 16.5f, Cream, Blue);

    private static Color Ink => Color.Hex("54405E");
    private static Color Soft => Color.Hex("8A6E7E");
    private static Color Cream => Color.Hex("FFF9E8");
    private static Color Rose => Color.Hex("6B2A48");
    private static Color Leaf => Color.Hex("1F4F2A");
    private static Color Blue => Color.Hex("24426E");

    /// <summary>The same letters in another size; below 15 units nothing is written.</summary>
    public TextStyle Sized(float size) => this with { Size = MathF.Max(15, size) };
}

namespace Stage;

/// <summary>
/// One letter of a <see cref="BitmapFont"/>: where it lies in the texture (from the upper left), how far right of the pen and below the
/// line's top it is drawn, and how far the pen then moves.
/// </summary>
public sealed record BitmapGlyph(float X, float Y, float Width, float Height, float OffsetX, float OffsetY, float Advance)
{
    /// <summary>The colour channels that hold a packed letter: 0 or 15 all, 1 blue, 2 green, 4 red, 8 alpha.</summary>
    public int Channel { get; init; }

    /// <summary>The letter and its edge as pictures, where the font's letters lie on several pages.</summary>
    public Glyph? Letter { get; init; }
}

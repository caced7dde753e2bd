namespace Stage;

/// <summary>Letters that were drawn beforehand. Lengths are pixels at the size they were drawn in.</summary>
public abstract class BitmapFont
{
    /// <summary>From the top of one line to the next.</summary>
    public int Size { get; protected init; } = 16;

    /// <summary>The texture in which glyphs count their pixels, and the part of it that is the font's, from 0 to 1.</summary>
    public float TextureWidth { get; protected init; } = 1;

    public float TextureHeight { get; protected init; } = 1;

    public Rect TextureArea { get; protected init; } = new(0, 0, 1, 1);

    public abstract bool HasSymbols { get; }

    public abstract BitmapGlyph? GetGlyph(int character);

    /// <summary>How much wider (or, below 0, closer) the second stands beside the first.</summary>
    public virtual float GetKerning(int first, int second) => 0;

    /// <summary>The first symbol whose characters stand at that place and whose picture exists.</summary>
    public abstract FontSymbol? GetSymbol(string text, int index, int length);
}

namespace Stage;

/// <summary>Where a letter lies, seen from the pen: y grows upwards. Texture corners go with the four corners of the rectangle.</summary>
public readonly record struct DynamicGlyph(Rect Box, float Advance, Rect Texture);

/// <summary>Letters that are drawn when they are first needed, anew for each size.</summary>
public abstract class DynamicFont
{
    /// <summary>Draws all characters of a text that it doesn't have yet.</summary>
    public abstract void Request(string text, int size, FontStyle style);

    public abstract bool TryGet(int character, int size, FontStyle style, out DynamicGlyph glyph);
}

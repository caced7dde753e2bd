namespace Stage;

/// <summary>What one printed quad shows: the character it belongs to, and its picture where the font's letters lie on several pages.</summary>
/// <param name="IsLine">Part of a line below or through the text: only the middle of the picture is drawn, pulled long.</param>
public readonly record struct PrintedQuad(int Character, Glyph? Letter, Picture? Symbol, bool IsLine);

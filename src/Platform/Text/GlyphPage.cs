namespace Stage;

/// <summary>
/// The letters of one way to write (title, headline, lead, body, note, figure, big-figure, press, small-press, plate), drawn for one size
/// and scaled for others. Lengths are units at that size.
/// </summary>
public sealed class GlyphPage
{
    public string Name { get; init; } = "";

    /// <summary>The size it was drawn for.</summary>
    public float Size { get; init; }

    public bool Bold { get; init; }

    /// <summary>How far letters reach above and below the baseline.</summary>
    public float Ascent { get; init; }

    public float Descent { get; init; }

    /// <summary>From one baseline to the next.</summary>
    public float LineHeight { get; init; }

    /// <summary>All ways to write that were loaded with the atlas.</summary>
    public static IReadOnlyList<GlyphPage> All => throw new NotImplementedException();

    /// <summary>The way to write of that name; the body's if there is none.</summary>
    public static GlyphPage Find(string name) => throw new NotImplementedException();

    /// <summary>The letter, or null if the nib never wrote it: then the system's fonts may know it.</summary>
    public Glyph? Look(int rune) => throw new NotImplementedException();

    /// <summary>How much closer (below 0) or wider two letters stand side by side.</summary>
    public float Kerning(int left, int right) => throw new NotImplementedException();
}

using System.Numerics;
using Stage;

/// <summary>
/// Measures, wraps and prints texts for all labels. A label writes its settings here, calls <see cref="Update()"/>, and then asks; they
/// hold until the next label comes. Main thread only.
/// </summary>
public static partial class TextLayout
{
    public enum Alignment
    {
        /// <summary>The label chooses by its pivot.</summary>
        Automatic = 0,
        Left = 1,
        Center = 2,
        Right = 3,
        Justified = 4,
    }

    /// <summary>How symbols in a text are coloured.</summary>
    public enum SymbolStyle
    {
        /// <summary>Not printed as symbols at all.</summary>
        None = 0,

        /// <summary>In their own colours.</summary>
        Normal = 1,

        /// <summary>In the colour of the text.</summary>
        Colored = 2,
    }

    public static BitmapFont? bitmapFont;
    public static DynamicFont? dynamicFont;
    public static GlyphInfo glyph = new();
    public static int fontSize = 16;
    public static float fontScale = 1;
    public static float pixelDensity = 1;
    public static FontStyle fontStyle;
    public static Alignment alignment = Alignment.Left;
    public static Color tint = new(1, 1, 1);
    public static int rectWidth = 1000000;
    public static int rectHeight = 1000000;
    public static int regionWidth = 1000000;
    public static int regionHeight = 1000000;
    public static int maxLines;
    public static bool gradient;
    public static Color gradientBottom = new(1, 1, 1);
    public static Color gradientTop = new(1, 1, 1);
    public static bool encoding;
    public static float spacingX;
    public static float spacingY;
    public static bool premultiply;
    public static SymbolStyle symbolStyle;

    public static int finalSize;
    public static float finalSpacingX;
    public static float finalLineHeight;
    public static float baseline;
    public static bool useSymbols;

    private static readonly Color mInvisible = new(0, 0, 0, 0);
    private static List<Color> mColors = [];
    private static float mAlpha = 1;
    private static List<float> mSizes = [];

    /// <summary>The locale whose rules break lines; the game's texts say which one they are in.</summary>
    public static Func<string>? LocaleSource { get; set; }

    public static void Update() => Update(true);

    /// <summary>Works out what follows from the settings; the baseline only on request, since a dynamic font must draw for it.</summary>
    public static void Update(bool request)
    {
        finalSize = Round(fontSize / pixelDensity);
        finalSpacingX = spacingX * fontScale;
        finalLineHeight = (fontSize + spacingY) * fontScale;
        useSymbols = bitmapFont is { HasSymbols: true } && encoding && symbolStyle != SymbolStyle.None;
        if (bitmapFont != null || dynamicFont == null || !request) return;
        dynamicFont.Request(")_-", finalSize, fontStyle);
        if (!dynamicFont.TryGet(')', finalSize, fontStyle, out var letter) || letter.Box.Top == 0)
        {
            dynamicFont.Request("A", finalSize, fontStyle);
            if (!dynamicFont.TryGet('A', finalSize, fontStyle, out letter))
            {
                baseline = 0;
                return;
            }
        }

        baseline = MathF.Round(letter.Box.Top + (finalSize - letter.Box.Top + letter.Box.Bottom) * .5f);
    }

    /// <summary>A dynamic font draws all letters of the text before any is measured.</summary>
    public static void Prepare(string text)
    {
        if (bitmapFont == null) dynamicFont?.Request(text, finalSize, fontStyle);
    }

    public static FontSymbol? GetSymbol(string text, int index, int textLength) => bitmapFont?.GetSymbol(text, index, textLength);

    /// <summary>How far the pen moves, 0 for a character that the font doesn't know. A previous character of 0 is none.</summary>
    public static float GetGlyphWidth(int character, int previous)
    {
        if (bitmapFont != null)
        {
            var known = bitmapFont.GetGlyph(character == ThinSpace ? ' ' : character);
            if (known == null) return 0;
            var advance = character == ThinSpace && previous != 0 ? MathF.Floor(known.Advance / 2) : known.Advance;
            return fontScale * (previous == 0 ? advance : bitmapFont.GetKerning(previous, character) + advance);
        }

        return dynamicFont != null && dynamicFont.TryGet(character, finalSize, fontStyle, out var letter)
            ? letter.Advance * fontScale * pixelDensity
            : 0;
    }

    /// <summary>The shared record, filled for this character until the next call.</summary>
    public static GlyphInfo? GetGlyph(int character, int previous)
    {
        if (bitmapFont != null) return GetBitmapGlyph(bitmapFont, character, previous);
        if (dynamicFont == null || !dynamicFont.TryGet(character, finalSize, fontStyle, out var letter)) return null;
        var box = letter.Box;
        glyph.v0 = new(MathF.Round(box.Left), MathF.Round(box.Top - baseline));
        glyph.v1 = new(MathF.Round(box.Right), MathF.Round(box.Bottom - baseline));
        glyph.u0 = new(letter.Texture.Left, letter.Texture.Top);
        glyph.u1 = new(letter.Texture.Left, letter.Texture.Bottom);
        glyph.u2 = new(letter.Texture.Right, letter.Texture.Bottom);
        glyph.u3 = new(letter.Texture.Right, letter.Texture.Top);
        glyph.advance = letter.Advance;
        glyph.channel = 0;
        glyph.letter = null;
        glyph.Scale(fontScale * pixelDensity);
        return glyph;
    }

    public static bool IsSpace(int character) => character is ' ' or ThinSpace or 0x200A or 0x200B;

    private const int ThinSpace = 0x2009;

    private static GlyphInfo? GetBitmapGlyph(BitmapFont font, int character, int previous)
    {
        var known = font.GetGlyph(character == ThinSpace ? ' ' : character);
        if (known == null) return null;
        var kern = previous == 0 ? 0 : font.GetKerning(previous, character);
        var left = known.OffsetX + kern;
        glyph.v0 = new(left, -known.OffsetY - known.Height);
        glyph.v1 = new(left + known.Width, -known.OffsetY);
        glyph.u0 = new(known.X, known.Y + known.Height);
        glyph.u1 = new(known.X, known.Y);
        glyph.u2 = new(known.X + known.Width, known.Y);
        glyph.u3 = new(known.X + known.Width, known.Y + known.Height);
        glyph.advance = (character == ThinSpace ? MathF.Floor(known.Advance / 2) : known.Advance) + kern;
        glyph.channel = known.Channel;
        glyph.letter = known.Letter;
        glyph.Scale(fontScale);
        return glyph;
    }

    /// <summary>Halves go to the even neighbour.</summary>
    private static int Round(float value) => (int)MathF.Round(value);

    /// <summary>What one letter needs to be printed. There is only one, filled again for each letter.</summary>
    public sealed class GlyphInfo
    {
        /// <summary>Two opposite corners, seen from the pen.</summary>
        public Vector2 v0;
        public Vector2 v1;

        /// <summary>The texture at the four corners, in the order in which they are printed.</summary>
        public Vector2 u0;
        public Vector2 u1;
        public Vector2 u2;
        public Vector2 u3;
        public float advance;
        public int channel;
        public Glyph? letter;

        internal void Scale(float by)
        {
            if (by == 1) return;
            v0 *= by;
            v1 *= by;
            advance *= by;
        }
    }
}

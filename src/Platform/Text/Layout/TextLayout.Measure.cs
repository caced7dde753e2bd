using System.Numerics;
using System.Text;

/// <summary>How much room a text takes.</summary>
public static partial class TextLayout
{
    /// <summary>Width and height that the text covers when it is printed into the region's width.</summary>
    public static Vector2 CalculatePrintedSize(string? text)
    {
        if (string.IsNullOrEmpty(text)) return default;
        if (encoding) text = StripSymbols(text)!;
        Prepare(text);
        float x = 0, y = 0, widest = 0;
        var previous = 0;
        for (var i = 0; i < text.Length; i++)
        {
            int c = text[i];
            if (c == '\n')
            {
                widest = MathF.Max(widest, x);
                x = 0;
                y += finalLineHeight;
                previous = 0;
                continue;
            }

            if (c < ' ') continue;
            var symbol = useSymbols ? GetSymbol(text, i, text.Length) : null;
            var width = symbol != null ? symbol.Advance * fontScale : GetGlyphWidth(c, previous);
            if (symbol == null && width == 0) continue;
            width += finalSpacingX;
            if (Round(x + width) > regionWidth)
            {
                if (x > widest) widest = x - finalSpacingX;
                x = width;
                y += finalLineHeight;
            }
            else
            {
                x += width;
            }

            previous = symbol != null ? 0 : c;
            if (symbol != null) i += symbol.Length - 1;
        }

        return new(x > widest ? x - finalSpacingX : widest, y + finalLineHeight);
    }

    /// <summary>Where the longest end of the text begins that fits into the region's width.</summary>
    public static int CalculateOffsetToFit(string? text)
    {
        if (string.IsNullOrEmpty(text) || regionWidth < 1) return 0;
        Prepare(text);
        var previous = 0;
        for (var i = 0; i < text.Length; i++)
        {
            var symbol = useSymbols ? GetSymbol(text, i, text.Length) : null;
            if (symbol != null)
            {
                mSizes.Add(finalSpacingX + symbol.Advance * fontScale);
                for (var j = 1; j < symbol.Length; j++) mSizes.Add(0);
                i += symbol.Length - 1;
                previous = 0;
                continue;
            }

            var width = GetGlyphWidth(text[i], previous);
            if (width != 0) mSizes.Add(finalSpacingX + width);
            previous = text[i];
        }

        float remaining = regionWidth;
        var offset = mSizes.Count;
        while (offset > 0 && remaining > 0) remaining -= mSizes[--offset];
        mSizes.Clear();
        return remaining < 0 ? offset + 1 : offset;
    }

    public static string GetEndOfLineThatFits(string text) => text[CalculateOffsetToFit(text)..];

    /// <summary>A trailing space becomes the line break; without one a break is added.</summary>
    public static void EndLine(StringBuilder text)
    {
        if (text.Length > 1 && IsSpace(text[^1])) text[^1] = '\n';
        else text.Append('\n');
    }

    /// <summary>Only turns a trailing space into a line break, so that the text keeps its length.</summary>
    public static void ReplaceSpaceWithNewline(StringBuilder text)
    {
        if (text.Length > 1 && IsSpace(text[^1])) text[^1] = '\n';
    }
}

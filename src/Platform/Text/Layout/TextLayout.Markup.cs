using System.Globalization;
using System.Text;
using Stage;

/// <summary>What stands in square brackets: styles, colours, links, and the marks of the typewriter.</summary>
public static partial class TextLayout
{
    private const string HexDigits = "0123456789ABCDEF";

    public static bool IsHex(char c) => char.IsAsciiHexDigit(c);

    public static bool ParseSymbol(string text, ref int index)
    {
        OrvaneCustomSymbolInfo? none = null;
        return ParseSymbol(text, ref index, ref none);
    }

    /// <summary>Moves the index past a tag that starts there; a mark of the typewriter is written into the info.</summary>
    public static bool ParseSymbol(string text, ref int index, ref OrvaneCustomSymbolInfo? symbolInfo)
    {
        var sub = 0;
        bool bold = false, italic = false, underline = false, strike = false, ignoreColor = false;
        return ParseSymbol(text, ref index, null, false, ref sub, ref bold, ref italic, ref underline, ref strike, ref ignoreColor, ref symbolInfo);
    }

    /// <param name="colors">A stack: tags push and pop on it. Null, and colours are only skipped.</param>
    /// <param name="sub">0 normal, 1 subscript, 2 superscript.</param>
    public static bool ParseSymbol(
        string text, ref int index, List<Color>? colors, bool premultiply, ref int sub, ref bool bold, ref bool italic, ref bool underline,
        ref bool strike, ref bool ignoreColor, ref OrvaneCustomSymbolInfo? symbolInfo)
    {
        if (text.Length < index + 3 || text[index] != '[') return false;
        if (ParseStyle(text, ref index, colors, ref bold, ref italic, ref underline, ref strike, ref ignoreColor)) return true;
        if (text.Length >= index + 4 && text[index + 3] == ']' && IsHex(text[index + 1]) && IsHex(text[index + 2]))
        {
            mAlpha = ParseAlpha(text, index);
            index += 4;
            return true;
        }

        if (Has(text, index, "[sub]") || Has(text, index, "[sup]"))
        {
            sub = text[index + 3] == 'b' ? 1 : 2;
            index += 5;
            return true;
        }

        if (Has(text, index, "[/sub]") || Has(text, index, "[/sup]"))
        {
            sub = 0;
            index += 6;
            return true;
        }

        if (Has(text, index, "[/url]") || Has(text, index, "[/qcd]"))
        {
            if (text[index + 2] == 'q' && symbolInfo != null) symbolInfo.Symbol = OrvaneCustomSymbol.RestoreDelay;
            index += 6;
            return true;
        }

        if (Has(text, index, "[url="))
        {
            var end = text.IndexOf(']', index + 4);
            index = end < 0 ? text.Length : end + 1;
            return true;
        }

        return ParseOrvaneCustomSymbol(text, ref index, symbolInfo) || ParseColorTag(text, ref index, colors, premultiply);
    }

    /// <summary>"[qpa:500]" pauses, "[qcd:40]" changes the delay of each letter, "[qau:sndTap]" plays a sound.</summary>
    public static bool ParseOrvaneCustomSymbol(string text, ref int index, OrvaneCustomSymbolInfo? symbolInfo)
    {
        var symbol = Has(text, index, "[qcd:") ? OrvaneCustomSymbol.ChangeDelay
            : Has(text, index, "[qpa:") ? OrvaneCustomSymbol.Pause
            : Has(text, index, "[qau:") ? OrvaneCustomSymbol.PlayAudio
            : OrvaneCustomSymbol.None;
        if (symbol == OrvaneCustomSymbol.None) return false;
        var end = text.IndexOf(']', index + 5);
        if (end < 0)
        {
            index = text.Length;
            return true;
        }

        var value = text.AsSpan(index + 5, end - index - 5);
        index = end + 1;
        if (symbolInfo == null) return true;
        if (symbol == OrvaneCustomSymbol.PlayAudio)
        {
            if (value.Length == 0) return true;
            symbolInfo.stringValue = value.ToString();
        }
        else
        {
            if (!float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return true;
            symbolInfo.floatValue = number;
        }

        symbolInfo.Symbol = symbol;
        return true;
    }

    /// <summary>The text without all its tags.</summary>
    public static string? StripSymbols(string? text)
    {
        if (text == null) return null;
        StringBuilder? stripped = null;
        var kept = 0;
        for (var i = 0; i < text.Length;)
        {
            var end = i;
            if (text[i] == '[' && ParseSymbol(text, ref end))
            {
                stripped ??= new StringBuilder(text.Length);
                stripped.Append(text, kept, i - kept);
                kept = i = end;
            }
            else
            {
                i++;
            }
        }

        return stripped == null ? text : stripped.Append(text, kept, text.Length - kept).ToString();
    }

    public static float ParseAlpha(string text, int index) => Math.Clamp(ParseByte(text, index + 1) / 255f, 0, 1);

    public static Color ParseColor24(string text, int offset) =>
        new(ParseByte(text, offset) / 255f, ParseByte(text, offset + 2) / 255f, ParseByte(text, offset + 4) / 255f);

    public static Color ParseColor32(string text, int offset) => ParseColor24(text, offset).WithAlpha(ParseByte(text, offset + 6) / 255f);

    public static string EncodeColor(Color c) => EncodeColor24(c);

    public static string EncodeColor24(Color c)
    {
        Color32 bytes = c;
        return $"{bytes.R:X2}{bytes.G:X2}{bytes.B:X2}";
    }

    public static string EncodeColor32(Color c)
    {
        Color32 bytes = c;
        return $"{bytes.R:X2}{bytes.G:X2}{bytes.B:X2}{bytes.A:X2}";
    }

    public static string EncodeAlpha(float a) => Math.Clamp(Round(a * 255), 0, 255).ToString("X2", CultureInfo.InvariantCulture);

    /// <summary>The text in a colour that nothing around it changes.</summary>
    public static string EncodeColor(string text, Color c) => $"[c][{EncodeColor24(c)}]{text}[-][/c]";

    /// <summary>One letter in brackets switches a style on, with a stroke before it off; "[-]" goes back to the colour before.</summary>
    private static bool ParseStyle(
        string text, ref int index, List<Color>? colors, ref bool bold, ref bool italic, ref bool underline, ref bool strike, ref bool ignoreColor)
    {
        var starts = text[index + 1] != '/';
        var letter = index + (starts ? 1 : 2);
        if (letter + 1 >= text.Length || text[letter + 1] != ']') return false;
        switch (text[letter])
        {
            case 'b': bold = starts; break;
            case 'i': italic = starts; break;
            case 'u': underline = starts; break;
            case 's': strike = starts; break;
            case 'c': ignoreColor = starts; break;
            case '-' when starts:
                if (colors is { Count: > 1 }) colors.RemoveAt(colors.Count - 1);
                break;
            default: return false;
        }

        index = letter + 2;
        return true;
    }

    private static bool ParseColorTag(string text, ref int index, List<Color>? colors, bool premultiply)
    {
        var end = text.IndexOf(']', index);
        var digits = end - index - 1;
        if (end < 0 || digits is not (6 or 8)) return false;
        for (var i = index + 1; i < end; i++)
            if (!IsHex(text[i])) return false;
        if (colors != null)
        {
            var color = digits == 8 ? ParseColor32(text, index + 1)
                : ParseColor24(text, index + 1).WithAlpha(colors.Count > 0 ? colors[^1].A : 1);
            if (premultiply && color.A != 1) color = Color.Lerp(mInvisible, color, color.A);
            colors.Add(color);
        }

        index = end + 1;
        return true;
    }

    private static bool Has(string text, int index, string what) => string.CompareOrdinal(text, index, what, 0, what.Length) == 0;

    private static int ParseByte(string text, int index) => Digit(text, index) << 4 | Digit(text, index + 1);

    private static int Digit(string text, int index) =>
        index < text.Length ? Math.Max(0, HexDigits.IndexOf(char.ToUpperInvariant(text[index]))) : 0;
}

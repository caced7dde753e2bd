using System.Buffers;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Orvane.Core.JsonUtil;

/// <summary>The inside of JSON strings.</summary>
internal static class JsonText
{
    /// <summary>What can't stand for itself in a string: quotes, backslashes and control characters.</summary>
    public static readonly SearchValues<char> NotPlain = SearchValues.Create(
        "\"\\" + string.Concat(Enumerable.Range(0, 32).Select(i => (char)i)));

    /// <summary>Where the closing quote of the string lies whose first character is given.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static int FindStringEnd(ReadOnlySpan<char> text, int start, out bool hasEscapes)
    {
        hasEscapes = false;
        // Letter by letter: most strings are a word, and this is as fast in the first call as in the last.
        for (var at = start; at < text.Length; at++)
        {
            var letter = text[at];
            if (letter == '"') return at;
            if (letter < ' ') throw new ParseException("JSON string holds a bare control character", at);
            if (letter != '\\') continue;
            hasEscapes = true;
            at++;
        }
        throw new ParseException("JSON text ends within a string", text.Length);
    }

    public static string Unescape(ReadOnlySpan<char> content)
    {
        var text = new StringBuilder(content.Length);
        while (content.IndexOf('\\') is var plain and >= 0)
        {
            text.Append(content[..plain]);
            var mark = content[plain + 1];
            content = content[(plain + 2)..];
            if (mark == 'u')
            {
                if (content.Length < 4 || !ushort.TryParse(content[..4], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
                    throw new ParseException("JSON string holds a damaged \\u escape");
                text.Append((char)code);
                content = content[4..];
                continue;
            }
            text.Append(mark switch
            {
                '"' or '\\' or '/' => mark,
                'b' => '\b',
                'f' => '\f',
                'n' => '\n',
                'r' => '\r',
                't' => '\t',
                _ => throw new ParseException($"JSON string holds the unknown escape \\{mark}"),
            });
        }
        return text.Append(content).ToString();
    }
}

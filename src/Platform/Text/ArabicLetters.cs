namespace Stage;

/// <summary>Arabic letters are joined to their neighbours, and look different for it: alone, at the end of a word, at its beginning, in its middle.</summary>
public static class ArabicLetters
{
    private const char Alone = '\uFE80';
    private const char First = '\u0621';
    private const char Lam = '\u0644';
    private const char Stretched = '\u0640';
    private const char Unseen = '\u200D';

    /// <summary>How many shapes each has, from the first letter on; they follow each other in this order. None stands for signs in between.</summary>
    private const string Shapes = "122224242444442222444444440000004444444224";

    /// <summary>Lam and the letter behind it are written as one.</summary>
    private static readonly Dictionary<char, char> _withLam = new()
    {
        ['\u0622'] = '\uFEF5',
        ['\u0623'] = '\uFEF7',
        ['\u0625'] = '\uFEF9',
        ['\u0627'] = '\uFEFB'
    };

    /// <summary>Of Persian and Urdu, with all four shapes, but for one.</summary>
    private static readonly Dictionary<char, char> _others = new()
    {
        ['\u067E'] = '\uFB56', ['\u0686'] = '\uFB7A', ['\u0698'] = '\uFB8A', ['\u06A9'] = '\uFB8E', ['\u06AF'] = '\uFB92', ['\u06CC'] = '\uFBFC',
    };

    /// <summary>One of the shapes that they are written with.</summary>
    public static bool IsJoined(char letter) => letter is >= '\uFB50' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC';

    public static void Join(Span<char> text)
    {
        var before = -1; // the letter before, if it reaches out to the next
        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            if (char.GetUnicodeCategory(letter) == System.Globalization.UnicodeCategory.NonSpacingMark) continue; // it stands above or below
            var (alone, count) = Find(letter);
            if (count == 0)
            {
                before = letter == Stretched ? i : -1;
                continue;
            }

            var isJoined = before >= 0 && count > 1;
            var next = i + 1;
            while (next < text.Length && char.GetUnicodeCategory(text[next]) == System.Globalization.UnicodeCategory.NonSpacingMark) next++;
            if (letter == Lam && next < text.Length && _withLam.TryGetValue(text[next], out var both))
            {
                (text[i], text[next]) = ((char)(both + (isJoined ? 1 : 0)), Unseen);
                (i, before) = (next, -1);
                continue;
            }

            var reachesOut = count == 4 && next < text.Length && (text[next] == Stretched || Find(text[next]).Count > 1);
            text[i] = (char)(alone + (isJoined ? 1 : 0) + (reachesOut ? 2 : 0));
            before = reachesOut ? i : -1;
        }
    }

    private static (char Alone, int Count) Find(char letter)
    {
        if (_others.TryGetValue(letter, out var other)) return (other, letter == '\u0698' ? 2 : 4);
        var place = letter - First;
        if (place < 0 || place >= Shapes.Length) return default;
        var shapes = Alone;
        foreach (var count in Shapes.AsSpan(0, place)) shapes += (char)(count - '0');
        return (shapes, Shapes[place] - '0');
    }
}

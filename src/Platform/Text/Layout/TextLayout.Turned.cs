using System.Buffers;
using System.Numerics;
using Orvane.Qkit.QLocalization;
using Stage;

/// <summary>
/// Hebrew and Arabic run from right to left, and what stands among them in other letters, and every number, from left to right. Lines are broken and
/// printed in the order in which they are read; then each letter moves to where it is seen.
/// </summary>
public static partial class TextLayout
{
    private const string Brackets = "()<>{}«»";

    /// <summary>Beside a number they belong to it, but not among Arabic letters.</summary>
    private const string Units = "%‰°#$€£₪";

    private static readonly SearchValues<char> _turned = SearchValues.Create(
        [.. Range('\u0590', '\u08FF'), .. Range('\uFB1D', '\uFDFF'), .. Range('\uFE70', '\uFEFC')]);

    private enum Way : byte
    {
        Neither,
        Right,
        Left,
        Number,
    }

    /// <summary>Whether anything in it runs from right to left.</summary>
    public static bool IsTurned(string text) => text.AsSpan().ContainsAny(_turned);

    /// <summary>As many characters, in the shapes that they take beside each other there.</summary>
    public static string Shape(string text)
    {
        if (!IsTurned(text)) return text;
        List<int> seen = [];
        for (var i = 0; i < text.Length; i++)
        {
            if (encoding && ParseSymbol(text, ref i)) i--;
            else seen.Add(i);
        }

        var letters = seen.ConvertAll(i => text[i]).ToArray();
        var levels = FindLevels(letters, StartsRight(letters));
        ArabicLetters.Join(letters);
        var shaped = text.ToCharArray();
        for (var i = 0; i < letters.Length; i++)
            shaped[seen[i]] = levels[i] % 2 == 1 && Brackets.IndexOf(letters[i]) is >= 0 and var bracket ? Brackets[bracket ^ 1] : letters[i];
        return new(shaped);
    }

    /// <summary>Where each visible character is seen, line by line, in the order in which they are read.</summary>
    public static List<TurnedLetter> Turn(string text)
    {
        List<Vector3> corners = [];
        List<int> indices = [];
        PrintExactCharacterPositions(text, corners, indices);
        var letters = indices.ConvertAll(i => text[i]).ToArray();
        var all = FindLevels(letters, StartsRight(letters)); // a line that begins within something goes its way
        List<TurnedLetter> turned = [];
        // Where each of its lines begins.
        var edge = alignment == Alignment.Left && StartsRight(letters) && corners.Count > 0 ? corners.Max(static corner => corner.X) : 0;
        for (int first = 0, next; first < indices.Count; first = next)
        {
            for (next = first + 1; next < indices.Count && corners[next * 2].Y == corners[first * 2].Y; next++) { }
            var levels = all[first..next];
            var places = new float[levels.Length];
            var x = corners[first * 2].X + (edge > 0 ? edge - corners[next * 2 - 1].X : 0);
            foreach (var i in OrderOf(levels))
            {
                places[i] = x;
                x += corners[(first + i) * 2 + 1].X - corners[(first + i) * 2].X;
            }

            for (var i = 0; i < places.Length; i++)
            {
                var (lower, upper) = (corners[(first + i) * 2], corners[(first + i) * 2 + 1]);
                turned.Add(new(indices[first + i], new(places[i], lower.Y, upper.X - lower.X, upper.Y - lower.Y), places[i] - lower.X, levels[i] % 2 == 1));
            }
        }

        return turned;
    }

    private static IEnumerable<char> Range(char first, char last) => Enumerable.Range(first, last - first + 1).Select(static letter => (char)letter);

    private static Way WayOf(char letter) =>
        char.IsDigit(letter) ? Way.Number : _turned.Contains(letter) && char.IsLetter(letter) ? Way.Left : char.IsLetter(letter) ? Way.Right : Way.Neither;

    private static bool IsArabic(char letter) => letter is >= '\u0600' and <= '\u08FF' || ArabicLetters.IsJoined(letter);

    /// <summary>A text goes the way of its first letter; one without letters as its language does.</summary>
    private static bool StartsRight(char[] letters) => Array.Find(letters, static letter => WayOf(letter) is Way.Right or Way.Left) is not '\0' and var first
        ? WayOf(first) == Way.Left
        : LocaleSource != null && new StringLocale(LocaleSource()).IsRtl;

    /// <summary>Odd for what runs from right to left; higher for what stands within something else.</summary>
    private static int[] FindLevels(char[] letters, bool startsRight)
    {
        var start = startsRight ? Way.Left : Way.Right;
        var ways = Array.ConvertAll(letters, WayOf);
        for (var i = 1; i < ways.Length - 1; i++) // what holds a number together belongs to it
            if (ways[i] == Way.Neither && ways[i - 1] == Way.Number && ways[i + 1] == Way.Number && letters[i] is not ' ') ways[i] = Way.Number;
        var last = 'a';
        for (var i = 0; i < ways.Length; i++)
        {
            if (ways[i] is Way.Right or Way.Left) last = letters[i];
            else if (Units.Contains(letters[i]) && (i > 0 && ways[i - 1] == Way.Number || i < ways.Length - 1 && ways[i + 1] == Way.Number) && !IsArabic(last))
                ways[i] = Way.Number;
        }

        var before = start;
        for (var i = 0; i < ways.Length; i++)
        {
            if (ways[i] is Way.Right or Way.Left) before = ways[i];
            else if (ways[i] == Way.Number && before == Way.Right) ways[i] = Way.Right;
        }

        before = start;
        for (int i = 0, end; i < ways.Length; i = end)
        {
            for (end = i; end < ways.Length && ways[end] == Way.Neither; end++) { }
            var after = end == ways.Length ? start : Strong(ways[end]);
            for (; i < end; i++) ways[i] = before == after ? before : start;
            if (end < ways.Length) before = Strong(ways[end++]);
        }

        return Array.ConvertAll(ways, way => way switch { Way.Left => 1, Way.Number => 2, _ => startsRight ? 2 : 0 });

        static Way Strong(Way way) => way == Way.Number ? Way.Left : way;
    }

    private static int[] OrderOf(int[] levels)
    {
        int[] order = [.. Enumerable.Range(0, levels.Length)];
        for (var level = 2; level > 0; level--)
        {
            for (int first = 0, end; first < levels.Length; first = end + 1)
            {
                for (end = first; end < levels.Length && levels[end] >= level; end++) { }
                Array.Reverse(order, first, end - first);
            }
        }

        return order;
    }
}

/// <param name="Index">In the text.</param>
/// <param name="Shift">How far it has moved from where it was printed.</param>
/// <param name="IsTurned">What comes before it is on its right.</param>
public readonly record struct TurnedLetter(int Index, Rect Area, float Shift, bool IsTurned)
{
    public float Before => IsTurned ? Area.Right : Area.Left;
    public float Behind => IsTurned ? Area.Left : Area.Right;
}

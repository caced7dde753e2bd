namespace MarzelMatch.Studio.Alphabet;

/// <summary>
/// The typeface only knows how wide letters are, so that AV or To falls apart. This looks at the white between each two letters, row by row,
/// and moves those closer that are further apart than the plain ones.
/// </summary>
internal static class Kerning
{
    private const int Size = 100, Above = 80, Rows = 105;

    /// <summary>White beyond this no longer separates letters further; in hundredths of the size.</summary>
    private const float Far = 26;

    /// <summary>How close two letters may come at their closest point, and how far one may move.</summary>
    private const float Closest = 7, Most = 10;

    /// <summary>What no eye would notice is left out.</summary>
    private const int Least = 16;

    /// <summary>Signs that hang on to a letter; all others, and figures, keep their distance.</summary>
    private const string Hangs = ".,…’'-–";

    /// <summary>
    /// Each letter that has such neighbours to its right, with lists of them by how much closer they come, in thousandths of the size.
    /// </summary>
    public static IEnumerable<(char Left, IGrouping<int, char>[] Rights)> Of(TextStyle style, string letters)
    {
        var shapes = letters.ToDictionary(letter => letter, letter => new Flanks(letter, style.Sized(Size)));
        float usual = White(shapes['n'], shapes['n']);
        return from left in letters
               where char.IsLetter(left)
               let rights = (from right in letters
                             where char.IsLetter(right) || Hangs.Contains(right)
                             let closer = Closer(shapes[left], shapes[right], usual)
                             where closer >= Least
                             group right by -closer).ToArray()
               where rights.Length > 0
               select (left, rights);
    }

    private static int Closer(Flanks left, Flanks right, float usual)
    {
        float much = (White(left, right) - usual * 1.35f) * .7f;
        float room = Enumerable.Range(0, Rows).Min(row => left.Right[row] + right.Left[row]) - Closest;
        return (int)MathF.Round(MathF.Min(MathF.Min(much, room), Most) / 4 * 10) * 4;
    }

    /// <summary>The mean white between two letters, over the rows that both of them reach.</summary>
    private static float White(Flanks left, Flanks right)
    {
        int from = Math.Max(left.Top, right.Top), until = Math.Min(left.Bottom, right.Bottom);
        if (from > until)
            return Far;
        float sum = 0;
        for (int row = from; row <= until; row++)
            sum += MathF.Min(left.Right[row] + right.Left[row], Far);
        return sum / (until - from + 1);
    }

    /// <summary>How much white lies between a letter's ink and its ends, in each row.</summary>
    private sealed class Flanks
    {
        public readonly float[] Left = new float[Rows], Right = new float[Rows];
        public readonly int Top = Rows, Bottom;

        public Flanks(char letter, TextStyle style)
        {
            const int margin = 20;
            float advance = Lettering.Advance(letter, style);
            using var image = Canvases.Painted(advance + 2 * margin, Rows, 1, canvas => Lettering.Fill(canvas, letter, margin, Above, style));
            using var pixels = image.PeekPixels();
            for (int row = 0; row < Rows; row++)
            {
                Left[row] = Right[row] = Far;
                var ink = Enumerable.Range(0, image.Width).Where(x => pixels.GetPixelColor(x, row).Alpha > 127);
                if (!ink.Any())
                    continue;
                Left[row] = ink.First() - margin;
                Right[row] = advance - (ink.Last() + 1 - margin);
                Top = Math.Min(Top, row);
                Bottom = row;
            }
        }
    }
}

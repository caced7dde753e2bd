using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>What the studio's nib wrote: the letters of each style, and how close they stand.</summary>
public sealed class PaintedLetters
{
    private const string IndexName = "letters.txt";

    private PaintedLetters(List<(string Head, List<PaintedLetter> Letters)> styles, List<string> kernings)
    {
        Styles = styles;
        Kernings = kernings;
    }

    /// <summary>Name, size and weight of each style as the studio wrote them, and its letters.</summary>
    public List<(string Head, List<PaintedLetter> Letters)> Styles { get; }

    public List<string> Kernings { get; }

    public static PaintedLetters Read(string folder)
    {
        string path = Path.Combine(folder, IndexName);
        var styles = new List<(string Head, List<PaintedLetter> Letters)>();
        var kernings = new List<string>();
        SKBitmap? sheet = null;
        foreach (var (number, line) in File.ReadLines(path).Index())
        {
            string[] words = line.Split(' ');
            switch (words[0])
            {
                case "style":
                    string file = Path.Combine(folder, words[2]);
                    sheet = SKBitmap.Decode(file) is { Width: > 0 } read ? read : throw new ContentException(file, "this is no picture: paint it again");
                    styles.Add(($"{words[1]} {words[3]} {words[4]}", []));
                    break;
                case "letter" when sheet != null:
                    styles[^1].Letters.Add(Cut(sheet, words));
                    break;
                case "kerning":
                    kernings.Add(line);
                    break;
                case var other when !other.StartsWith('#'):
                    throw new ContentException($"{path}({number + 1})", $"nobody knows what {other} means here: paint again");
            }
        }
        return new(styles, kernings);
    }

    private static PaintedLetter Cut(SKBitmap sheet, string[] words)
    {
        int[] cell = [.. words[2].Split(',').Select(int.Parse)], pen = [.. words[3].Split(',').Select(int.Parse)];
        return new(
            words[1],
            Sprite.Trimmed(sheet, SKRectI.Create(cell[0], cell[1], cell[2], cell[3]), 1),
            Sprite.Trimmed(sheet, SKRectI.Create(cell[0] + cell[2], cell[1], cell[2], cell[3]), 1),
            pen[0], pen[1], words[4]);
    }
}

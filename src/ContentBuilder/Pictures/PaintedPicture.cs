using System.Globalization;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>A line of the studio's index: all lengths in pixels of the file, null where the picture has no such thing.</summary>
public sealed record PaintedPicture(
    string Name, string File, SKSizeI Size, float[] Body, float[] Pivot, float[]? Borders, string? Joint)
{
    public const string IndexName = "pictures.txt";

    public static PaintedPicture[] ReadIndex(string folder)
    {
        string path = Path.Combine(folder, IndexName);
        return [.. System.IO.File.ReadLines(path).Select((line, at) => (line, Number: at + 1))
            .Where(read => read.line.Length > 0 && read.line[0] != '#')
            .Select(read => Read(read.line, $"{path}({read.Number})"))];
    }

    private static PaintedPicture Read(string line, string where)
    {
        string[] columns = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (columns.Length != 7)
            throw new ContentException(where, $"a picture has 7 columns, not {columns.Length}: paint again");
        var size = Numbers(columns[2]);
        return new(
            columns[0], columns[1], new((int)size[0], (int)size[1]), Numbers(columns[3]), Numbers(columns[4]),
            columns[5] == "-" ? null : Numbers(columns[5]), columns[6] == "-" ? null : columns[6]);
    }

    private static float[] Numbers(string text) => [.. text.Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
}

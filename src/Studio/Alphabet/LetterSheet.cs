namespace MarzelMatch.Studio.Alphabet;

/// <summary>
/// All letters of one way to write, white, each in a cell of its own; to the right of each cell lies another one with the edge around the
/// letter. So the game can give both any colour.
/// </summary>
internal sealed class LetterSheet
{
    private const int Width = 2048;

    private LetterSheet(SKImage image, List<LetterCell> cells)
    {
        Image = image;
        Cells = cells;
    }

    public SKImage Image { get; }

    public List<LetterCell> Cells { get; }

    /// <summary>Writes the sheet with so many pixels to a unit.</summary>
    public static LetterSheet Write(TextStyle style, string letters, float scale)
    {
        var white = style with { Colour = SKColors.White };
        int margin = (int)MathF.Ceiling(style.Size * .22f * scale), high = (int)MathF.Ceiling(style.Size * 1.25f * scale) + 2 * margin;
        int baseline = margin + (int)MathF.Ceiling(style.Size * .98f * scale);
        var cells = new List<LetterCell>();
        int x = 0, y = 0;
        foreach (char letter in letters)
        {
            float advance = Lettering.Advance(letter, style) * scale;
            int wide = (int)MathF.Ceiling(advance) + 2 * margin;
            if (x + 2 * wide > Width)
                (x, y) = (0, y + high);
            cells.Add(new(letter, x, y, wide, high, margin, baseline, advance));
            x += 2 * wide;
        }
        var image = Canvases.Painted(Width, y + high, 1, canvas =>
        {
            foreach (var cell in cells)
            {
                canvas.Save();
                canvas.Translate(cell.X + cell.PenX, cell.Y + cell.PenY);
                canvas.Scale(scale);
                Lettering.Fill(canvas, cell.Letter, 0, 0, white);
                canvas.Translate(cell.Width / scale, 0);
                Lettering.Edge(canvas, cell.Letter, 0, 0, white);
                canvas.Restore();
            }
        });
        return new(image, cells);
    }
}

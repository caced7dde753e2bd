namespace MarzelMatch.Studio.Alphabet;

/// <summary>Where a letter stands on its sheet, in pixels; the pen begins at (PenX, PenY) in the cell and goes on after the advance.</summary>
internal sealed record LetterCell(char Letter, int X, int Y, int Width, int Height, int PenX, int PenY, float Advance);

namespace ContentBuilder.Pictures;

/// <summary>A letter and the edge around it, cut from a sheet; the pen's place is counted from their corners, in pixels.</summary>
public sealed record PaintedLetter(string Code, Sprite Fill, Sprite Edge, float PenX, float PenY, string Advance);

namespace Stage;

/// <summary>Widths at the four sides of a picture.</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom);

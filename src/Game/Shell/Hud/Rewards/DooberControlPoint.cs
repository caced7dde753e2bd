/// <summary>A point beside the straight way: so far along it, and so far to its left, both as shares of its length.</summary>
public record struct DooberControlPoint(float DistanceFromStart, float Magnitude);

using System.Numerics;

namespace Stage;

/// <summary>A place on another box, from (0, 0) at its upper left to (1, 1), and so many units beside it, to the right and down.</summary>
public readonly record struct BoxCorner(float X, float Y, float Right = 0, float Down = 0)
{
    /// <summary>So many units beside the middle, to the right and down.</summary>
    public static BoxCorner FromMiddle(float right, float down) => new(.5f, .5f, right, down);

    internal Vector2 On(Vector2 size) => new(size.X * (X - .5f) + Right, size.Y * (.5f - Y) - Down);
}

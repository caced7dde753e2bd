using System.Numerics;

namespace Stage;

/// <summary>A rectangle whose y grows upwards: (X, Y) is its lower left corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Left => X;
    public float Bottom => Y;
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public Vector2 Size => new(Width, Height);

    public static Rect Around(Vector2 center, Vector2 size) => new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    public static Rect Between(Vector2 lowerLeft, Vector2 upperRight) =>
        new(lowerLeft.X, lowerLeft.Y, upperRight.X - lowerLeft.X, upperRight.Y - lowerLeft.Y);

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    public bool Overlaps(Rect other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

    /// <summary>What both cover; no width or height where they don't meet.</summary>
    public Rect Intersect(Rect other)
    {
        float left = MathF.Max(Left, other.Left), bottom = MathF.Max(Bottom, other.Bottom);
        return new(left, bottom, MathF.Max(0, MathF.Min(Right, other.Right) - left), MathF.Max(0, MathF.Min(Top, other.Top) - bottom));
    }

    /// <summary>The smallest that covers both.</summary>
    public Rect Union(Rect other) => Between(
        new(MathF.Min(Left, other.Left), MathF.Min(Bottom, other.Bottom)), new(MathF.Max(Right, other.Right), MathF.Max(Top, other.Top)));

    /// <summary>Larger by that much at each side; smaller with a number below 0.</summary>
    public Rect Grow(float by) => Grow(by, by, by, by);

    public Rect Grow(float left, float bottom, float right, float top) => new(X - left, Y - bottom, Width + left + right, Height + bottom + top);
}

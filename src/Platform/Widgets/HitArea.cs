using System.Numerics;

namespace Stage;

/// <summary>The box in which an object can be touched. Without one, or with it switched off, an object hears nothing.</summary>
public sealed class HitArea : Component
{
    public Vector3 Size { get; set; } = Vector3.One;

    public Vector3 Center { get; set; }

    /// <summary>Its corners in the world, x and y only, from the lower left clockwise.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        var half = Size / 2;
        corners[0] = Object.ToWorld(Center + new Vector3(-half.X, -half.Y, 0));
        corners[1] = Object.ToWorld(Center + new Vector3(-half.X, half.Y, 0));
        corners[2] = Object.ToWorld(Center + new Vector3(half.X, half.Y, 0));
        corners[3] = Object.ToWorld(Center + new Vector3(half.X, -half.Y, 0));
    }

    /// <summary>Whether a point of the world lies in it; depth doesn't count.</summary>
    public bool Contains(Vector3 world)
    {
        var local = Object.ToLocal(world) - Center;
        return MathF.Abs(local.X) <= Size.X / 2 && MathF.Abs(local.Y) <= Size.Y / 2;
    }
}

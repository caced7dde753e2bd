using System.Numerics;

/// <summary>A smooth curve from the second to the second-last of its points; the outer two only shape its ends.</summary>
public sealed class CRSpline
{
    private readonly Vector3[] _points;

    public CRSpline(params Vector3[] points)
    {
        if (points.Length < 4) throw new ArgumentException("A curve needs at least four points.", nameof(points));
        _points = [.. points];
    }

    /// <summary>The point at a share of 0..1; every segment takes an equal share.</summary>
    public Vector3 Interp(float t)
    {
        var segments = _points.Length - 3;
        var segment = Math.Clamp((int)MathF.Floor(t * segments), 0, segments - 1);
        var u = t * segments - segment;
        var (a, b, c, d) = (_points[segment], _points[segment + 1], _points[segment + 2], _points[segment + 3]);
        return 0.5f * ((-a + 3 * b - 3 * c + d) * (u * u * u) + (2 * a - 5 * b + 4 * c - d) * (u * u) + (c - a) * u + 2 * b);
    }
}

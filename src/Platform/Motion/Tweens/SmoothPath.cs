using System.Numerics;

namespace Stage;

/// <summary>A smooth line through points; equal shares of the way are equally long.</summary>
public sealed class SmoothPath(IReadOnlyList<Vector3> points)
{
    private const int StepsBetween = 16;

    private Vector3[] _places = [];
    private float[] _lengths = [];
    private Vector3? _start;

    /// <summary>Where it begins, if that isn't the first of its points.</summary>
    public Vector3? Start
    {
        get => _start;
        set
        {
            _start = value;
            _places = [];
        }
    }

    /// <summary>The way goes from 0 to 1; beyond both it runs straight on.</summary>
    public Vector3 At(float way)
    {
        if (_places.Length == 0) Measure();
        if (_places.Length == 1) return _places[0];
        var length = way * _lengths[^1];
        var next = Array.BinarySearch(_lengths, length);
        if (next < 0) next = ~next;
        next = Math.Clamp(next, 1, _places.Length - 1);
        var step = _lengths[next] - _lengths[next - 1];
        return Vector3.Lerp(_places[next - 1], _places[next], step > 0 ? (length - _lengths[next - 1]) / step : 1);
    }

    private void Measure()
    {
        Vector3[] all = _start is { } start ? [start, .. points] : [.. points];
        if (all.Length == 0) throw new ArgumentException("A path needs a point at least");
        _places = new Vector3[(all.Length - 1) * StepsBetween + 1];
        _lengths = new float[_places.Length];
        for (var i = 0; i < _places.Length; i++)
        {
            _places[i] = Smooth(all, i / StepsBetween, i % StepsBetween / (float)StepsBetween);
            if (i > 0) _lengths[i] = _lengths[i - 1] + Vector3.Distance(_places[i - 1], _places[i]);
        }
    }

    /// <summary>Between two points, in the direction that their neighbours give.</summary>
    private static Vector3 Smooth(Vector3[] all, int from, float t)
    {
        if (from == all.Length - 1) return all[^1];
        var (b, c) = (all[from], all[from + 1]);
        var a = from > 0 ? all[from - 1] : b + b - c;
        var d = from + 2 < all.Length ? all[from + 2] : c + c - b;
        return .5f * (b + b + (c - a) * t + (a + a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
    }
}

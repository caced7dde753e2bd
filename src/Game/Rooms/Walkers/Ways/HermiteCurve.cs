/// <summary>
/// One bend of a way, from one waypoint to the next. Who goes along it leaves the first in the direction in which that one looks and arrives
/// in the direction of the second; the deeper a waypoint is scaled, the longer its direction is kept.
/// </summary>
public sealed class HermiteCurve
{
    public const float LINEAR_DISTANCE_PER_SAMPLE = .1f;

    private const float NoDirection = 1e-10f;

    private int _numArcLengthSamples;
    private float _arcLengthSampleStep;
    private float[] _arcLengthSamples = [];
    private float[] _normalizers = [];
    private float _arcLength;
    private bool _isNormalized;
    private int _cachedBucket;
    private float _cachedLowerBound;

    public HermiteCurve(SceneObject tr0, SceneObject tr1, bool reverse0 = false, bool reverse1 = false)
        : this(tr0.Position, tr0.Rotation, tr0.LocalScale.Z, tr1.Position, tr1.Rotation, tr1.LocalScale.Z, reverse0, reverse1) { }

    public HermiteCurve(Vector3 p0, Quaternion r0, float magnitude0, Vector3 p1, Quaternion r1, float magnitude1, bool reverse0 = false, bool reverse1 = false)
    {
        (P0, R0, M0) = (p0, r0, Tangent(r0, magnitude0, reverse0));
        (P1, R1, M1) = (p1, r1, Tangent(r1, magnitude1, reverse1));
    }

    public Vector3 P0 { get; }
    public Vector3 M0 { get; }
    public Quaternion R0 { get; }
    public Vector3 P1 { get; }
    public Vector3 M1 { get; }
    public Quaternion R1 { get; }

    /// <summary>Whether a place on it is told by the share of its length, for an even pace.</summary>
    public bool IsNormalized
    {
        get => _isNormalized;
        set
        {
            _isNormalized = value;
            if (value && _arcLength == 0) BuildArcLengthSample();
        }
    }

    public float ApproximateArcLength
    {
        get
        {
            if (_arcLength == 0) BuildArcLengthSample();
            return _arcLength;
        }
    }

    public Vector3 LerpPosition(float t)
    {
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * P0 + (t3 - 2 * t2 + t) * M0 + (3 * t2 - 2 * t3) * P1 + (t3 - t2) * M1;
    }

    public Vector3 LerpTangent(float t)
    {
        var t2 = t * t;
        return (6 * t2 - 6 * t) * P0 + (3 * t2 - 4 * t + 1) * M0 + (6 * t - 6 * t2) * P1 + (3 * t2 - 2 * t) * M1;
    }

    /// <summary>
    /// Places something on the curve. It is turned on the ground on which it stands, that of its parent: the mask says which parts of the
    /// direction count there, and its up is that of the ground or its own.
    /// </summary>
    public void LerpTransform(float t, SceneObject thing, Vector3 rotationMask, bool includeRotation, bool useLocalRotation)
    {
        if (_isNormalized && t is >= 0 and < 1) t = Normalize(t);
        thing.Position = LerpPosition(t);
        if (!includeRotation) return;
        var direction = Ground.ToGround(thing, LerpTangent(t)) * rotationMask;
        if (direction.LengthSquared() < NoDirection) return;
        thing.LocalRotation = Turns.Look(direction, useLocalRotation ? Vector3.Transform(Vector3.UnitY, thing.LocalRotation) : Vector3.UnitY);
    }

    /// <summary>Measures the curve in short straight pieces. The nearer its ends, the fewer; one at least.</summary>
    public void BuildArcLengthSample()
    {
        _numArcLengthSamples = Math.Max(1, (int)((P1 - P0).Length() / LINEAR_DISTANCE_PER_SAMPLE));
        _arcLengthSampleStep = 1f / _numArcLengthSamples;
        _arcLengthSamples = new float[_numArcLengthSamples];
        _arcLength = 0;
        var before = P0;
        for (var i = 0; i < _numArcLengthSamples; i++)
        {
            var next = LerpPosition((i + 1) * _arcLengthSampleStep);
            _arcLength += _arcLengthSamples[i] = Vector3.Distance(before, next);
            before = next;
        }

        BuildNormalizers();
    }

    /// <summary>The parameter at which that share of the length lies behind.</summary>
    public float Normalize(float t)
    {
        if (_arcLength == 0) return t;
        if (t < _cachedLowerBound) (_cachedBucket, _cachedLowerBound) = (0, 0);
        t -= _cachedLowerBound;
        while (_cachedBucket < _numArcLengthSamples - 1 && t >= _normalizers[_cachedBucket])
        {
            _cachedLowerBound += _normalizers[_cachedBucket];
            t -= _normalizers[_cachedBucket++];
        }

        var share = _normalizers[_cachedBucket];
        return _arcLengthSampleStep * (_cachedBucket + (share > 0 ? t / share : 0));
    }

    private static Vector3 Tangent(Quaternion rotation, float magnitude, bool reverse) =>
        Vector3.Transform(reverse ? -Vector3.UnitZ : Vector3.UnitZ, rotation) * magnitude;

    private void BuildNormalizers()
    {
        _normalizers = new float[_numArcLengthSamples];
        if (_arcLength == 0) return;
        for (var i = 0; i < _normalizers.Length; i++) _normalizers[i] = _arcLengthSamples[i] / _arcLength;
    }
}

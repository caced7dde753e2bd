using System.Numerics;
using Stage;

namespace TinyTweenSystem;

/// <summary>Goes through several values, the first of which is the one it finds.</summary>
public abstract class TinyTweenTransformArray : TinyTweenTransform
{
    private readonly int _initialLength;
    private readonly Vector3[] _vector3Array;
    private readonly float _perDuration;

    protected TinyTweenTransformArray(SceneObject transform, float period, TinyTweenType tweenType, Vector3[] keys, TinyTweenEaseType easeType)
        : base(transform, period, tweenType, easeType)
    {
        _initialLength = keys.Length;
        _vector3Array = [default, .. keys];
        _perDuration = period / _initialLength;
    }

    protected abstract Vector3 Value { get; set; }

    protected override void SetupStartValue() => _vector3Array[0] = Value;

    protected override void Update()
    {
        var segment = Math.Max(0, (int)(EasedProgress / (1f / _initialLength)));
        if (segment >= _initialLength)
        {
            Value = _vector3Array[_initialLength];
            return;
        }

        var fraction = EasedProgress * Duration % _perDuration / _perDuration;
        Value = Mix(_vector3Array[segment], _vector3Array[segment + 1], fraction);
    }
}

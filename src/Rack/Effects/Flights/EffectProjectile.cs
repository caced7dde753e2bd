namespace CoreRack;

/// <summary>Throws an object high over the board, larger in mid-air, with its shadow below it.</summary>
public sealed class EffectProjectile : RackPart
{
    private const float _zPosition = -10;
    private const float ShadowDepth = 4;

    /// <summary>Of shadows.</summary>
    internal static readonly Color Ink = Color.Hex("2E244048");

    private float _time;
    private float _duration;
    private float _shadowScaler;
    private Vector3 _start;
    private Vector3 _middle;
    private Vector3 _end;
    private Vector3 _delta;
    private Vector3 _initialScale;
    private SceneObject? _endObject;
    private SceneObject? _shadow;
    private Action<SceneObject>? _finishedCallback;

    /// <summary>Its size at both ends of the flight; in the middle it is larger by one.</summary>
    public float startingScale { get; set; } = 0.5f;

    /// <summary>How often it swells on its way.</summary>
    public float sineMotionFactor { get; set; } = 1;

    /// <summary>The board trembles where it lands.</summary>
    public bool doSpringsOnImpact { get; set; } = true;

    public bool DestroyObjectAtEnd { get; set; }

    /// <summary>With an end object it lands there, wherever that has gone meanwhile.</summary>
    public void Init(
        Vector3 start, Vector3 end, SceneObject? endObject, float duration, float height, SceneObject? shadow, float shadowScaler,
        Action<SceneObject>? onFinished)
    {
        (_endObject, _shadow, _finishedCallback) = (endObject, shadow, onFinished);
        (_duration, _shadowScaler) = (duration, shadowScaler);
        _delta = end - start;
        _initialScale = Object.LocalScale;
        _start = start with { Z = _zPosition };
        _end = end with { Z = _zPosition };
        _middle = new Vector3(start.X + _delta.X / 2, MathF.Max(start.Y, end.Y) + height, _zPosition);
        if (!shadow.Exists() || shadow.Get<SpriteRenderer>() is not { } sprite) return;
        sprite.SortingOrder = 0;
        sprite.Color = Ink;
        shadow.LocalPosition = shadow.LocalPosition with { Z = ShadowDepth }; // below its piece from the first picture on
        if (_delta.LengthSquared() is 0 or float.NaN) sprite.IsEnabled = false;
    }

    protected override void OnFirstRun() => StartUpdateRoutine(Fly, 1);

    private void Fly()
    {
        if (Time.deltaTime == 0) return;
        _time += Time.deltaTime;
        var t = _duration > 0 ? MathF.Min(_time / _duration, 1) : 1;
        var size = startingScale + MathF.Sin(sineMotionFactor * MathF.PI * t);
        Object.LocalScale = new Vector3(size * _initialScale.X, size * _initialScale.Y, Object.LocalScale.Z);
        if (_endObject.Exists()) _end = (Object.Parent.OrNull()?.ToLocal(_endObject.Position) ?? _endObject.Position) with { Z = _zPosition };
        Object.LocalPosition = MathUtil.GetBezierPoint(_start, _middle, _end, t);
        if (_shadow.Exists())
        {
            var shadowSize = _shadowScaler * (1 - 0.1f * MathF.Sin(MathF.PI * t));
            _shadow.LocalScale = new Vector3(shadowSize, shadowSize, 1);
            _shadow.LocalPosition = (_start + _delta * t) with { Z = ShadowDepth };
        }

        if (t >= 1) Land();
    }

    private void Land()
    {
        if (_shadow.Exists()) _shadow.Destroy();
        if (doSpringsOnImpact) rack.OrNull()?.Signs.RaiseShaken(new Vector2(_end.X, _end.Y), FruitEffects.ShakeStyle.Selection);
        _finishedCallback?.Invoke(Object);
        if (DestroyObjectAtEnd) Object.Destroy();
        else Destroy();
    }
}

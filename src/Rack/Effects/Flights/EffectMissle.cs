namespace CoreRack;

/// <summary>Flies an object over the board, straight or in a bow to one side. It is gone soon after it has arrived.</summary>
public sealed class EffectMissle : RackPart
{
    private const float Depth = -10.2f;

    /// <summary>In which its end can play.</summary>
    private const float Remains = 0.5f;

    private float _currentTime;
    private float _duration;
    private Vector3 _start;
    private Vector3 _middle;
    private Vector3 _end;
    private Animator? _animator;
    private bool _linear;
    private bool _useWorldPosition;

    /// <summary>Without a side it takes one by its goal, so that a replay looks the same.</summary>
    public void Init(Vector2 start, Vector2 end, float duration, float curveScale, float overrideDir = 0, bool linear = false, bool useWorldPosition = false)
    {
        (_linear, _useWorldPosition, _duration) = (linear, useWorldPosition, duration);
        (_start, _end) = (new Vector3(start, Depth), new Vector3(end, Depth));
        if (!linear)
        {
            var way = _start - _end;
            var aside = way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(Vector3.Cross(way, Vector3.UnitZ));
            if (overrideDir != 0) aside *= overrideDir;
            else if (((int)end.X + (int)end.Y) % 2 == 1) aside = -aside;
            _middle = _start - 0.1f * way + aside * (way.Length() * curveScale);
        }

        _animator = Object.GetBelow<Animator>(true);
        if (_animator.Exists()) _animator.SetTrigger("Fire");
    }

    protected override void OnFirstRun() => StartUpdateRoutine(Fly, 1);

    private void Fly()
    {
        if (_currentTime > _duration) return;
        _currentTime += Time.deltaTime;
        var t = _duration > 0 ? _currentTime / _duration : 1;
        var place = _linear ? Vector3.Lerp(_start, _end, MathF.Min(t, 1)) : MathUtil.GetBezierPoint(_start, _middle, _end, t);
        if (_useWorldPosition) Object.Position = place;
        else Object.LocalPosition = place;
        if (t < 1) return;
        if (_animator.Exists()) _animator.SetTrigger("Destroy");
        Object.DestroyAfter(Remains);
    }
}

namespace CoreRack;

/// <summary>
/// A piece that a wind is about to carry off: it trembles, lurches aside and back, rests, and begins anew; the nearer the end of its countdown, the
/// less it rests.
/// </summary>
public sealed class EffectTornadoShake : RackBehaviour
{
    public const float DEFAULT_DURATION_MIN = 1;
    public const float DEFAULT_DURATION_MAX = 3;
    public const float DEFAULT_INTENSITY = 0.1f;
    public const float DEFAULT_FREQUENCY = 0.1111111f;

    private const int UpwardPulls = 4;
    private const int SidewardPulls = 3;
    private const float ShortRest = 1;

    private static JXPerformanceManager? _perfManager;

    private readonly float _minPauseTime = 2;
    private readonly float _maxPauseTime = 8;

    private float _screenShakeTimer;
    private float _screenShakeInitialTimer;
    private float _screenShakeIntensity;
    private Vector2 _screenShakeMovement;
    private float _screenShakeFrequency;
    private float _screenShakeFrequencyTime;
    private Vector3 _originalPosition;
    private float _durationShake;
    private float _pauseTime;
    private Vector2 _pullDirVec;
    private float _pullDirVelocity;
    private float _pullDuration;
    private float _pullTime;
    private Fruit? _fruit;
    private CountdownModifier? _countMod;

    public void StartScreenShaker(Fruit? fruit, float intensity, float frequency)
    {
        _fruit = fruit;
        if (fruit.OrNull()?.Piece is { } piece) _countMod = piece.GetCountdownModifier;
        _durationShake = DEFAULT_DURATION_MIN + (DEFAULT_DURATION_MAX - DEFAULT_DURATION_MIN) * Random.Shared.NextSingle();
        _originalPosition = Object.LocalPosition;
        if (_screenShakeTimer != 0) return;
        (_screenShakeIntensity, _screenShakeFrequency, _screenShakeFrequencyTime) = (intensity, frequency, 0);
        _screenShakeTimer = _screenShakeInitialTimer = _durationShake;
        _screenShakeMovement = AnyMovement(intensity);
    }

    public void RestartShake(Fruit? fruit) => StartScreenShaker(fruit, _screenShakeIntensity, _screenShakeFrequency);

    public void DoUpdate()
    {
        if (!IsEnabled || !_fruit.Exists() || _countMod == null) return;
        if (_screenShakeTimer != 0)
        {
            ScreenShakeUpdate();
        }
        else if (_pullDuration > _pullTime)
        {
            PullUpdate();
        }
        else if (_pauseTime > 0)
        {
            _pauseTime -= Time.deltaTime;
            if (_pauseTime <= 0) StartScreenShaker(_fruit, DEFAULT_INTENSITY, DEFAULT_FREQUENCY);
        }
    }

    public void ScreenShakeUpdate()
    {
        _screenShakeTimer -= Time.deltaTime;
        if (_screenShakeTimer <= 0)
        {
            _screenShakeTimer = 0;
            ScreenShakeComplete();
            StartPull();
            return;
        }

        _screenShakeFrequencyTime = MathF.Min(_screenShakeFrequencyTime + Time.deltaTime, _screenShakeFrequency);
        var share = 2 * _screenShakeFrequencyTime / _screenShakeFrequency;
        if (share > 1) share = 2 - share;
        Object.LocalPosition = _originalPosition + new Vector3(_screenShakeMovement * share, 0);
        if (_screenShakeFrequencyTime < _screenShakeFrequency) return;
        _screenShakeFrequencyTime = 0;
        _screenShakeMovement = AnyMovement(_screenShakeTimer / _screenShakeInitialTimer * _screenShakeIntensity);
    }

    public void ScreenShakeComplete() => Object.LocalPosition = _originalPosition;

    /// <summary>Only to look at: the board's own chance isn't touched, or the level would play differently for who watches it longer.</summary>
    public void StartPull()
    {
        _pullTime = 0;
        _pullDirVec = new Vector2(Random.Shared.Next(SidewardPulls) + 1, Random.Shared.Next(UpwardPulls) + 1);
        _pullDirVelocity = 0.7f + 0.3f * Random.Shared.NextSingle();
        _pullDuration = 0.25f - 0.1f * Random.Shared.NextSingle();
    }

    /// <summary>Out and back. With time enough left the piece only trembles.</summary>
    public void PullUpdate()
    {
        _pullTime += Time.deltaTime;
        if (_pullTime > _pullDuration || _countMod!.Value >= 2)
        {
            EndPull(_minPauseTime + Random.Shared.NextSingle() * (_maxPauseTime - _minPauseTime));
            return;
        }

        var isComingBack = _pullTime >= _pullDuration / 2;
        var place = Object.LocalPosition + new Vector3(_pullDirVec * (_pullDirVelocity * Time.deltaTime * (isComingBack ? -1 : 1)), 0);
        if (isComingBack && place.X < 0) EndPull(_minPauseTime + Random.Shared.NextSingle() * ShortRest);
        else Object.LocalPosition = place;
    }

    protected override void OnCreated()
    {
        if (!_perfManager.Exists()) _perfManager = JXPerformanceManager.Instance;
        IsEnabled = !_perfManager.Exists() || _perfManager.GetDevicePerformanceLevel() != JXPerformanceManager.DevicePerformanceLevel.DPL_Lowest;
    }

    protected override void OnFirstRun() => StartUpdateRoutine(DoUpdate, 1);

    private static Vector2 AnyMovement(float intensity) => new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f) * intensity;

    private void EndPull(float rest)
    {
        _pullTime = _pullDuration;
        Object.LocalPosition = _originalPosition;
        _pauseTime = _countMod!.Value == 1 ? rest / 2 : rest;
    }
}

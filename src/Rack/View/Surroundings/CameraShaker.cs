/// <summary>Shakes the camera beside it, ever less. A shake that is running isn't disturbed by another.</summary>
public sealed class CameraShaker : Component
{
    public const float DEFAULT_DURATION = 0.5f;
    public const float DEFAULT_INTENSITY = 0.6f;

    /// <summary>Seconds from one turn to the next.</summary>
    public const float DEFAULT_FREQUENCY = 1f / 15;

    private float _screenShakeTimer;
    private float _screenShakeInitialTimer;
    private float _screenShakeIntensity;
    private float _screenShakeFrequency;
    private float _screenShakeFrequencyTime;
    private Vector2 _screenShakeMovement;
    private Vector3 _originalPosition;

    public void OnScreenShaker(float duration, float intensity, float frequency)
    {
        if (duration > 0) StartScreenShaker(duration, intensity, frequency);
        else StartScreenShaker(DEFAULT_DURATION, DEFAULT_INTENSITY, DEFAULT_FREQUENCY);
    }

    public void StartScreenShaker(float duration, float intensity, float frequency)
    {
        if (_screenShakeTimer != 0) return;
        _screenShakeTimer = _screenShakeInitialTimer = duration;
        (_screenShakeIntensity, _screenShakeFrequency, _screenShakeFrequencyTime) = (intensity, frequency, 0);
        _screenShakeMovement = DrawMovement(intensity);
        _originalPosition = Object.LocalPosition;
        RackNotifications.Shown.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.CameraShakeStarted);
    }

    public void ScreenShakeComplete()
    {
        if (_screenShakeTimer == 0) return;
        _screenShakeTimer = 0;
        Object.LocalPosition = _originalPosition;
    }

    protected override void OnEnabled() => RackNotifications.Shown.ScreenShaker += OnScreenShaker;

    protected override void OnDisabled()
    {
        RackNotifications.Shown.ScreenShaker -= OnScreenShaker;
        ScreenShakeComplete();
    }

    protected override void OnFrame()
    {
        if (_screenShakeTimer != 0) ScreenShakeUpdate();
    }

    private void ScreenShakeUpdate()
    {
        _screenShakeTimer -= StageClock.Delta;
        if (_screenShakeTimer <= 0)
        {
            ScreenShakeComplete();
            return;
        }

        _screenShakeFrequencyTime = Math.Min(_screenShakeFrequencyTime + StageClock.Delta, _screenShakeFrequency);
        var phase = _screenShakeFrequency > 0 ? 2 * _screenShakeFrequencyTime / _screenShakeFrequency : 2;
        Object.LocalPosition = _originalPosition + new Vector3(_screenShakeMovement * (phase <= 1 ? phase : 2 - phase), 0);
        if (_screenShakeFrequencyTime < _screenShakeFrequency) return;
        _screenShakeFrequencyTime = 0;
        _screenShakeMovement = DrawMovement(_screenShakeTimer / _screenShakeInitialTimer * _screenShakeIntensity);
    }

    private static Vector2 DrawMovement(float reach) => new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f) * reach;
}

namespace CoreRack;

/// <summary>Lets a piece's picture swell and pushes it aside, then brings both back evenly.</summary>
public sealed class EffectScaleShake : SimpleSpring2D
{
    private const float FirstScaler = 0.05f;
    private const float NearestForce = 0.1f;

    /// <summary>
    /// So much of the swelling is drawn. Fruits fill their cells, and beside the board stands the display: at full size they would bury both.
    /// </summary>
    private const float DrawnShare = 0.45f;

    private readonly float _stiffness = 1;
    private readonly float _dampening = 0.8f;
    private readonly float _localMass = 16;
    private float _scaler = FirstScaler;
    private bool countDownStarted;
    private float countDownTimer;
    private float countUpTimer;

    /// <summary>A second.</summary>
    private Vector3 _deltaScale;
    private Vector3 _deltaPosition;

    private float _maxAgeTime;
    private float _ageTime;

    public EffectScaleShake(Fruit fruit) : base(fruit) => Init();

    /// <summary>Seconds in which it swells, and in which it comes back.</summary>
    public float MaxCountDownTimer { get; set; } = 0.25f;

    public void Init()
    {
        initSpringForces(_stiffness, _dampening, _localMass);
        (countDownStarted, _ageTime) = (false, 0);
        fruitCacheTransform();
    }

    public void SetParams(float maxAge, float recoil)
    {
        (_maxAgeTime, MaxCountDownTimer) = (maxAge, recoil);
        (countUpTimer, countDownTimer, countDownStarted) = (0, 0, false);
    }

    /// <summary>The delta leads from the piece to where the push comes from; a piece right there gets a little one, too.</summary>
    public void setForcePosition(Vector2 delta, float forceScaler, bool quickFalloff, float scale, float offsetMultiplier)
    {
        if (!IsEnabled) fruitCacheTransform(); // on its way back, the picture isn't yet as it was
        IsEnabled = true;
        (_ageTime, countDownTimer, countDownStarted) = (0, 0, false);
        scale = 1 + (scale - 1) * DrawnShare;
        if (delta == Vector2.Zero) delta = new Vector2(NearestForce);
        countUpTimer = MaxCountDownTimer;
        _deltaScale = (new Vector3(scale) - (FindPicture()?.LocalScale ?? Vector3.One)) / MaxCountDownTimer;
        _scaler = forceScaler;
        var target = delta * (1 - scale) * offsetMultiplier;
        setTargetOffset(target.X, target.Y);
        QueueForce(delta, quickFalloff);
    }

    public void FrameUpdate()
    {
        if (!IsEnabled || !IsShortFrame(out var seconds)) return;
        _ageTime += seconds;
        ApplyForces(seconds);
        if (_ageTime >= _maxAgeTime) startCountdown();
        if (countDownStarted)
        {
            countDown(seconds);
            return;
        }

        countUp(seconds);
        if (IsMoving)
        {
            _active = updateSpring(out var offset, true);
            fruitUpdatePosition(offset.X, offset.Y, _scaler);
        }
        else
        {
            _active = countDownTimer > 0;
        }

        if (!_active) startCountdown();
    }

    private void countUp(float seconds)
    {
        if (countUpTimer <= 0) return;
        countUpTimer -= seconds;
        fruitScaleAdd(_deltaScale * seconds);
    }

    private void startCountdown()
    {
        if (countDownStarted) return;
        (countDownStarted, countDownTimer) = (true, MaxCountDownTimer);
        if (FindPicture() is not { } picture) return;
        _deltaScale = (picture.LocalScale - _initialLocalScale) / MaxCountDownTimer;
        _deltaPosition = (picture.LocalPosition - _initialLocalPosition) / MaxCountDownTimer;
    }

    private void countDown(float seconds)
    {
        countDownTimer -= seconds;
        fruitScaleAdd(_deltaScale * -seconds);
        fruitPositionAdd(_deltaPosition * -seconds);
        if (countDownTimer <= 0) Disable();
    }
}

namespace CoreRack;

/// <summary>Pushes a piece's picture aside and lets it swing back.</summary>
public sealed class EffectShake : SimpleSpring2D
{
    private const float FirstScaler = 0.05f;

    /// <summary>From the spring's offset to cells.</summary>
    private float _scaler = FirstScaler;
    private readonly float _localMass = 16;

    public EffectShake(Fruit fruit) : base(fruit) => Init();

    public float Stiffness { get; set; }
    public float Dampening { get; set; }

    public void Init()
    {
        (Stiffness, Dampening) = (1, 0.8f);
        initSpringForces(Stiffness, Dampening, _localMass);
        _active = false;
        fruitCacheTransform();
    }

    /// <summary>The delta leads from the piece to where the push comes from.</summary>
    public void setForcePosition(Vector2 delta, float forceScaler, bool quickFalloff)
    {
        if (!IsEnabled) fruitCacheTransform(); // while it swings, the picture isn't where it belongs
        IsEnabled = true;
        _scaler = forceScaler;
        QueueForce(delta, quickFalloff);
    }

    public void FrameUpdate()
    {
        if (!IsEnabled || !IsShortFrame(out var seconds)) return;
        ApplyForces(seconds);
        if (!_active) return;
        _active = updateSpring(out var offset, true);
        fruitUpdatePosition(offset.X, offset.Y, _scaler);
        if (!_active) IsEnabled = false;
    }
}

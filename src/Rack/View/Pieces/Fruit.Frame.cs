namespace CoreRack;

/// <summary>What the visual does in each step of the board.</summary>
public sealed partial class Fruit
{
    private const float kPlumperSwitchTime = 0.5f;
    private const float kCountdownSwitchTime = 0.5f;
    private const float kDetachedDestroyTime = 2;

    /// <summary>Degrees per second of a piece without a colour.</summary>
    private const float RainbowTurn = -10 * MathF.PI;

    private static readonly Vector3 _plumperSpriteOffset = new(0.3f, -0.3f, -0.1f);
    /// <summary>Wind at the foot of a piece that it will carry off.</summary>
    public const string TornadoMark = "TornadoMark";

    private static readonly Vector3 _tornadoCountdownSpriteOffset = new(-0.3f, 0.3f, -0.11f);
    private static readonly Vector3 _wizardSpriteOffset = new(0.4f, -0.4f, -0.11f);

    private float _changePlumperTimer;
    private float _changeCountdownTimer;
    private SceneObject? _rotationChildObject;

    /// <summary>When it was last seen where it belongs; 0 while nobody looks.</summary>
    private float _lastDetachedCheckTime;

    /// <summary>Degrees per second about each axis.</summary>
    public Vector3 RotationVec { get; set; }

    public bool IsInFlyingState { get => _piece is { IsFlying: true }; set => _piece?.IsFlying = value; }

    /// <summary>Its piece is off the board for a while and comes back.</summary>
    public bool IsInPendingAwardState { get; set; }

    public bool IsInRackArray { get; set; }

    public void FrameUpdate()
    {
        if (!initialized || _piece == null || FindView() == null) return;
        Animate();
        UpdateOverlaySprites();
    }

    /// <summary>A number that changes is crossed out first and written anew half a second later.</summary>
    public void UpdateOverlaySprites()
    {
        if (_piece == null || DisableGraphics || FindView()?.Particle.OrNull() is not { RackParticlesReady: true } particles) return;
        if (_piece.DisplayDirty)
        {
            _piece.DisplayDirty = false;
            AnnounceNumbers(particles);
            return;
        }

        if (_changePlumperTimer >= 0)
        {
            _changePlumperTimer -= Time.deltaTime;
            if (_changePlumperTimer <= 0) ChangePlumperSprite();
        }

        if (_changeCountdownTimer <= 0) return;
        _changeCountdownTimer -= Time.deltaTime;
        if (_changeCountdownTimer <= 0) ChangeCountdownSprite();
    }

    public void ChangePlumperSprite() => _piece?.ShowMultiplier();

    public void ChangeCountdownSprite()
    {
        if (_piece?.GetCountdownModifier is not { } countdown) return;
        ShowCount(countdown.Value);
        if (countdown.Value == 1 && _mainRackItemObject.OrNull()?.Find(TornadoMark)?.Get<SpriteRenderer>() is { } mark)
            mark.Picture = PictureAtlas.Find(TornadoMark + "_Last");
    }

    public void RemovePlumperObject() => SetPlumper(-1);

    /// <summary>Clears away a visual whose piece has been lost; true when it did.</summary>
    public bool DetachedFruitCheck()
    {
        if (!initialized || _piece == null || wasDestroyed || !rack.Exists()) return false;
        IsInRackArray = rack.PieceManager.IsPieceInRackArray(_piece);
        if (IsInFlyingState || IsInPendingAwardState && !IsInRackArray) return false;
        var now = Time.time;
        if (IsInRackArray || rack.RackIsBusy(0)) _lastDetachedCheckTime = now;
        if (!rack.GamePlayable) _lastDetachedCheckTime = 0;
        else if (IsInRackArray) IsInPendingAwardState = false;
        else if (_lastDetachedCheckTime == 0) _lastDetachedCheckTime = now;
        else if (now - _lastDetachedCheckTime >= kDetachedDestroyTime)
        {
            Destroy(0);
            return true;
        }

        return false;
    }

    private void Animate()
    {
        var delta = Time.deltaTime;
        if (_rotationChildObject.Exists()) _rotationChildObject.LocalAngles += RotationVec * delta;
        if (_piece!.isPieceRainbow && SpriteChild.Exists()) SpriteChild.Turn(Vector3.UnitZ, RainbowTurn * delta);
        if (HasScaleShake()) EffectScaleShake!.FrameUpdate();
        else if (HasScale()) EffectShake!.FrameUpdate();
        if (ChildFxList.Exists()) ChildFxList.FrameUpdate();
        if (_isPassingThroughCustomSpawner && Object.LocalPosition.Y <= _customSpawnerIndicatorLoc.Y) ShowUnmaskableArt(true, Vector2.Zero);
    }

    private void InitFruitRotation()
    {
        _rotationChildObject = _mainRackItemObject;
        RotationVec = new Vector3(0, 0, CoreRackSettings.GetSetting("PaintRotationSpeed"));
    }

    private void AnnounceNumbers(RackParticle particles)
    {
        if (_piece!.GetModifier<PlumperModifier>() is { DisplayDirty: true } plumper)
        {
            plumper.DisplayDirty = false;
            plumper.DisplayComplete = true;
            _changePlumperTimer = kPlumperSwitchTime;
            particles.PenLabelEffect(GetGraphicsChild(), _plumperSpriteOffset);
        }

        if (_piece.GetCountdownModifier is not { DisplayDirty: true } countdown) return;
        countdown.DisplayDirty = false;
        countdown.DisplayComplete = true;
        _changeCountdownTimer = kCountdownSwitchTime;
        switch (countdown.Type)
        {
            case CountdownModifier.CountdownType.Tornado or CountdownModifier.CountdownType.TornadoCollapse:
                particles.PenLabelEffect(GetGraphicsChild(), _tornadoCountdownSpriteOffset);
                FruitEffects.AddTornadoShake(this);
                break;
            case CountdownModifier.CountdownType.Wizard:
                particles.PenLabelEffect(GetGraphicsChild(), _wizardSpriteOffset);
                Notifications.RaiseAudio("medallion_decrement");
                break;
        }
    }
}

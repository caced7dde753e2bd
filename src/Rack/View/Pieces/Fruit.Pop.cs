namespace CoreRack;

/// <summary>What happens to the piece, as the visual plays it.</summary>
public sealed partial class Fruit
{
    public const string BREAK_1_ID = "Break_1";
    public const string BREAK_2_ID = "Break_2";

    /// <summary>Some ways of clearing never pop at once.</summary>
    public float minimumPopDelay => _piece?.MinimumPopDelay ?? 0;

    /// <summary>Seconds until it pops; whoever clears it decides.</summary>
    public float PopDelay => _piece?.PopDelay ?? 0;

    /// <summary>Shakes of its place and of its size; none without graphics.</summary>
    public EffectShake? EffectShake { get; private set; }
    public EffectScaleShake? EffectScaleShake { get; private set; }

    public void OnTouch()
    {
        if (MyAnimator.Exists() && MeshChild.Exists()) MyAnimator.SetTrigger("Touch");
    }

    public void OnDropStarted()
    {
        if (MyAnimator.Exists() && MeshChild.Exists()) MyAnimator.SetBool("Drop", true);
    }

    public void OnFlyTo()
    {
        IsInFlyingState = true;
        if (MyAnimator.Exists()) MyAnimator.SetBool("FlyTo", true);
    }

    /// <summary>It leaves for its goal: what moved it on the board ends.</summary>
    public void TakeOff()
    {
        var scale = MainRackItem.OrNull()?.LocalScale;
        DestroyAllEffects();
        if (scale is { } kept) MainRackItem!.LocalScale = kept;
        RemovePlumperObject();
        OnFlyTo();
    }

    /// <summary>Whoever pops the piece takes the visual away.</summary>
    public void OnPop()
    {
        if (_piece is { isPieceFruitOnly: true }) FindView()?.Particle.OrNull()?.Juice(this);
        Pop?.Invoke(this);
    }

    /// <summary>The piece has lost a layer already.</summary>
    public void BreakFrostLayer()
    {
        if (FrostController.Exists())
        {
            DoBreakFrostVisuals();
            return;
        }

        if (_piece == null) return;
        FindView()?.Particle.OrNull()?.BreakFrost(_piece.Position);
        if (!FrostSprites.Exists()) return;
        if (_piece.RawFrostCount > 0) FrostSprites.SetSprite(_piece.RawFrostCount);
        else FrostSprites.Object.Destroy();
    }

    /// <summary>As many layers as the piece has.</summary>
    public void ShowFrost()
    {
        if (_piece != null && FrostSprites.Exists()) FrostSprites.SetSprite(_piece.FrostCount);
    }

    public void DoBreakFrostVisuals()
    {
        if (!FrostController.Exists()) return;
        FrostController.IsEnabled = true;
        if (_piece is { FrostCount: > 0 })
        {
            FrostController.SetTrigger(BREAK_2_ID);
            return;
        }

        FrostController.ResetTrigger(BREAK_2_ID);
        FrostController.SetTrigger(BREAK_1_ID);
        FrostController = null;
    }

    public bool HasScale() => EffectShake is { IsEnabled: true };

    public bool HasScaleShake() => EffectScaleShake is { IsEnabled: true };

    public EffectFruitExplode? GetExplodeEffect() => Object.Get<EffectFruitExplode>();

    /// <summary>Null when it has one already.</summary>
    public EffectFruitExplode? AddExplodeEffect()
    {
        var present = GetExplodeEffect();
        var effect = present.OrNull() ?? Object.Add<EffectFruitExplode>();
        if (_piece is { isPieceRockAdjacent: true }) effect.SkipRotation();
        return present.Exists() ? null : effect;
    }

    /// <summary>It throbs, about to burst, also if it has burst before.</summary>
    public void StartExplodeEffect()
    {
        var effect = GetExplodeEffect().OrNull() ?? AddExplodeEffect()!;
        effect.Triggered = false;
        effect.SetupDetonationEffect();
        effect.PlaySequenceLoop();
    }

    public void DestroyExplodeEffect() => GetExplodeEffect()?.Destroy();

    public void HoldStill()
    {
        DestroyGravityEffect();
        DestroyShakeEffect();
    }

    /// <summary>At once: its last step must not disturb the next fall.</summary>
    public void DestroyGravityEffect() => Object.Get<EffectGravityFall>()?.DestroyNow();

    public void DestroyTornadoEffect() => ChildFxList.OrNull()?.Find<EffectTornadoShake>()?.Destroy();

    public void DestroyShakeEffect()
    {
        EffectShake?.Disable();
        EffectScaleShake?.Disable();
    }

    public void DestroyAllEffects()
    {
        if (DisableGraphics) return;
        DestroyGravityEffect();
        DestroyExplodeEffect();
        DestroyShakeEffect();
        DestroyTornadoEffect();
    }

    private void InitSprings()
    {
        EffectShake = new EffectShake(this);
        EffectScaleShake = new EffectScaleShake(this);
    }
}

using System.Collections;
using TinyTweenSystem;

namespace CoreRack;

/// <summary>
/// How a piece looks that bursts: restless while it waits, throbbing before it goes off, and then the burst.
/// </summary>
public sealed class EffectFruitExplode : RackPart
{
    private const float kRotationTweenDuration = 0.5f;
    private const float kScaleTweenDuration = 1f / 6;
    private const float kLargeExplosionScreenShakeDuration = 1;
    private const float kLargeExplosionScreenShakeIntensity = 1.5f;
    private const float kLargeExplosionScreenShakeFrequency = 0.25f;
    private const float SecondsOfBurst = 1f / 3;
    private const int LargeExplosion = 4;
    private const int Forever = -1;

    private static readonly Vector3[] _wiggle = [new(0, 0, 10), new(0, 0, -10), Vector3.Zero, Vector3.Zero, Vector3.Zero];
    private static readonly Vector3[] _throb = [Vector3.One, new(1.2f), Vector3.One, new(1.1f)];

    private TinyTween? _tweenRotation;
    private TinyTween? _tweenScale;
    private Vector3 originalScale = Vector3.One;
    private Quaternion originalRotation = Quaternion.Identity;

    /// <summary>It has gone off. Cleared, it can do so again.</summary>
    public bool Triggered { get; set; }

    /// <summary>Heavy pieces don't wiggle.</summary>
    public void SkipRotation()
    {
        _tweenRotation?.Kill();
        _tweenRotation = null;
    }

    public void SetupDetonationEffect()
    {
        _tweenScale?.Kill();
        _tweenScale = Repeat(kScaleTweenDuration, TinyTweenType.TransformLocalScale, _throb, TinyTweenEaseType.EaseOutQuad);
    }

    public void PlaySequenceLoop()
    {
        _tweenRotation?.Play();
        _tweenScale?.Play();
    }

    public void PauseTweens()
    {
        _tweenRotation?.Pause();
        _tweenScale?.Pause();
    }

    /// <summary>The piece bursts now; what stays of it throbs again.</summary>
    public void TriggerBomb(RackPiece piece, int explosionSize, bool bFinalExplosion)
    {
        if (Triggered) return;
        Triggered = true;
        Explode(piece, explosionSize, bFinalExplosion);
        StartRoutine(ThrobAgain());
    }

    protected override void OnCreated()
    {
        (originalScale, originalRotation) = (Object.LocalScale, Object.LocalRotation);
        _tweenRotation = Repeat(kRotationTweenDuration, TinyTweenType.TransformLocalEulerAngles, _wiggle, TinyTweenEaseType.Linear);
    }

    protected override void OnDestroyed()
    {
        _tweenRotation?.Kill();
        _tweenScale?.Kill();
        (Object.LocalScale, Object.LocalRotation) = (originalScale, originalRotation);
        base.OnDestroyed();
    }

    private IEnumerator ThrobAgain()
    {
        yield return new WaitForSeconds(SecondsOfBurst);
        SetupDetonationEffect();
        PlaySequenceLoop();
    }

    private void Explode(RackPiece piece, int explosionSize, bool bFinalExplosion)
    {
        var place = piece.Position;
        PauseTweens();
        if (_tweenRotation != null) Object.LocalAngles = Vector3.Zero;
        if (rack.RackView.OrNull() is { } view)
        {
            var claimed = piece.ClaimedBySuperLevel;
            piece.ClaimedBySuperLevel = 0;
            if (view.Particle.OrNull() is { } particles) Burst(particles, piece, explosionSize, bFinalExplosion);
            if (explosionSize >= LargeExplosion)
                Notifications.RaiseScreenShaker(kLargeExplosionScreenShakeDuration, kLargeExplosionScreenShakeIntensity, kLargeExplosionScreenShakeFrequency);
            view.FruitEffects.OrNull()?.RackSpringShake(
                place, explosionSize < LargeExplosion ? FruitEffects.ShakeStyle.PrizedFruit : FruitEffects.ShakeStyle.PrizedFruit5x5);
            piece.ClaimedBySuperLevel = claimed;
        }
    }

    private static void Burst(RackParticle particles, RackPiece piece, int explosionSize, bool bFinalExplosion)
    {
        switch (piece)
        {
            case { isPieceBomb: true } when explosionSize < LargeExplosion:
                particles.LumaraBomb(piece.Position);
                piece._rack.Notifications.RaiseLumaraBombCreated();
                break;
            case not null when explosionSize < LargeExplosion:
                particles.Explode(piece.Position, bFinalExplosion);
                break;
            case { isPieceSMBomb: true }:
                particles.ExplodeSMBomb(piece.Position);
                piece._rack.Notifications.RaiseAudio("sgm_boost_explo");
                break;
            case { isPieceMovableDragger: true }:
                particles.ExplodeMovableDraggers(piece.Position);
                piece._rack.Notifications.RaiseAudio("CinderBootsExplode");
                break;
            default:
                particles.ExplodeBig(piece!.Position);
                break;
        }
    }

    private TinyTween? Repeat(float period, TinyTweenType type, Vector3[] keys, TinyTweenEaseType ease)
    {
        var tween = DisableGraphics ? null : TinyTween.To(Object, period, type, keys, ease);
        tween?.SetLoopCount(Forever);
        return tween;
    }
}

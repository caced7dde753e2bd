namespace CoreRack;

/// <summary>A torch with its flames and its glow, which flares up when it has caught something.</summary>
public sealed class TorchSprites : RockSprites, IShowsPiece
{
    private const float ShortestPulse = 1.75f;
    private const float LongestPulse = 2.5f;
    private const float FlareSeconds = 0.6f;

    private readonly List<Tween> _pulses = [];
    private Tween? _flare;
    private bool? _burns;
    private int _captures;

    /// <summary>One for each level.</summary>
    public List<SceneObject> Flames = [];

    public SceneObject? GlowIdle;

    /// <summary>What pulses while nothing happens.</summary>
    public List<SceneObject> GlowIdleTweens = [];

    public SceneObject? GlowFlareUp;

    /// <summary>What grows bright and fades when it flares up.</summary>
    public Renderer? GlowFlareUpTween;

    public override void SetLevel(int level)
    {
        base.SetLevel(level);
        var shown = Math.Clamp(level - 1, 0, Flames.Count);
        for (var i = 0; i < Flames.Count; i++) Flames[i].IsActive = i == shown;
    }

    public Picture? Unlit;
    public Picture? Full;

    /// <summary>Covered with ice it doesn't burn; full, it burns brightest.</summary>
    public void Show(RackPiece piece)
    {
        if (piece is not RackPieceTorch torch) return;
        var burns = torch.FrostCount < 1;
        if (burns != _burns) LightTorch(burns);
        if (burns) SetLevel(torch.Level);
        if ((burns ? torch.GetSeekerCount() >= RackPieceTorch.SEEKER_MAX ? Full : null : Unlit) is { } picture && spriteRenderer.Exists())
            spriteRenderer.Picture = picture;
        if (_burns != null && torch.Captures > _captures) CaptureButterfly();
        (_burns, _captures) = (burns, torch.Captures);
    }

    public void LightTorch(bool shouldLight)
    {
        if (!GlowIdle.Exists() || !GlowFlareUp.Exists() || !GlowFlareUpTween.Exists()) return;
        GlowIdle.IsActive = GlowFlareUp.IsActive = shouldLight;
        ResetFlare();
        foreach (var glow in GlowIdleTweens) glow.IsActive = shouldLight;
    }

    public void CaptureButterfly()
    {
        if (!GlowIdle.Exists() || !GlowFlareUp.Exists() || !GlowFlareUpTween.Exists()) return;
        (GlowIdle.IsActive, GlowFlareUp.IsActive) = (false, true);
        ResetFlare();
        _flare = GlowFlareUpTween.FadeTo(1, FlareSeconds).With(Ease.OutSine).Then(HighlightFlareUpComplete);
    }

    public void HighlightFlareUpComplete()
    {
        if (GlowIdle.Exists()) GlowIdle.IsActive = true;
        if (GlowFlareUp.Exists()) GlowFlareUp.IsActive = false;
        ResetFlare();
    }

    /// <summary>The glows of one torch pulse together, but no two torches do.</summary>
    protected override void OnFirstRun()
    {
        var seconds = float.Lerp(ShortestPulse, LongestPulse, Random.Shared.NextSingle());
        foreach (var glow in GlowIdleTweens)
            if (glow.Get<Renderer>() is { } renderer) _pulses.Add(renderer.FadeTo(0.4f, seconds).With(Ease.InOutSine).Repeat(toAndFro: true));
    }

    private void ResetFlare()
    {
        _flare?.Stop();
        if (GlowFlareUpTween.Exists()) GlowFlareUpTween.Color = GlowFlareUpTween.Color.WithAlpha(0);
    }
}

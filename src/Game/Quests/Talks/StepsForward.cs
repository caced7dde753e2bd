/// <summary>Whoever stands in a scenery and speaks before it isn't seen there meanwhile, nor his shadow.</summary>
public sealed class StepsForward : Component
{
    private const float FadeSeconds = .25f;

    private float _seen = 1;

    public string Figure { get; set; } = "";

    protected override void OnLateFrame()
    {
        var goal = SpeaksInFront.Does(Figure) ? 0 : 1;
        if (_seen == goal) return;
        _seen = Math.Clamp(_seen + (goal > _seen ? 1 : -1) * StageClock.Delta / FadeSeconds, 0, 1);
        if (Get<FigureRenderer>()?.Puppet is { } puppet) puppet.Tint = Color.White.WithAlpha(_seen);
        Object.Parent!.Child("Shadow")!.IsActive = _seen > .5f;
    }
}

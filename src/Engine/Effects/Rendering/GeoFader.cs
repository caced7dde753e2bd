/// <summary>Lets a part of the scenery fade away and come back. While it can't be seen it is switched off.</summary>
public sealed class GeoFader : Component
{
    public SceneObject? geoToFade;
    public float fadeTimeInSec;

    /// <summary>Whether it is to be out of sight.</summary>
    public bool isFaded;

    private Material? FadeMaterial;
    private bool isFading;
    private float TimeStarted;

    public float FadeAlpha { get; private set; } = 1;

    protected override void OnFirstRun()
    {
        if (!geoToFade.Exists() || geoToFade.Get<Renderer>() is not { } renderer) return;
        renderer.Material = FadeMaterial = renderer.Material?.Copy() ?? new Material();
    }

    protected override void OnFrame()
    {
        if (FadeMaterial == null || !geoToFade.Exists()) return;
        var goal = isFaded ? 0 : 1;
        if (!isFading && FadeAlpha != goal) (isFading, TimeStarted) = (true, StageClock.Now);
        if (isFading)
        {
            var x = fadeTimeInSec > 0 ? Math.Clamp((StageClock.Now - TimeStarted) / fadeTimeInSec, 0, 1) : 1;
            var share = x * x * (3 - 2 * x);
            FadeAlpha = isFaded ? 1 - share : share;
            isFading = FadeAlpha != goal;
            FadeMaterial.Color = Color.White.WithAlpha(FadeAlpha);
        }

        geoToFade.IsActive = FadeAlpha > 0;
    }
}

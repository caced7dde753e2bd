/// <summary>How much the game spends on what is seen.</summary>
public static class PictureEntries
{
    private static PerformanceManager? Manager => JXPerformanceManager.Instance as PerformanceManager;

    [DebugMenuCallable("Shadows")]
    public static bool HasShadows
    {
        get => Manager.OrNull()?.IsShadowsEnabled == true;
        set
        {
            if (value != HasShadows) Manager.OrNull()?.ToggleShadows();
        }
    }

    [DebugMenuCallable("Brown, like an old photograph")]
    public static bool IsSepia
    {
        get => World.Get<GrayscaleEffect>().OrNull()?.IsSepia == true;
        set
        {
            if (GrayscaleEffect.Apply() is not { } effect) return;
            effect.IsSepia = value;
            GrayscaleEffect.Set(value ? 1 : 0);
        }
    }

    [DebugMenuCallable("As on a middling machine, or as on a good one")]
    public static void ToggleMachine() => Manager.OrNull()?.ToggleMidHighDPL();

    [DebugMenuCallable("Whatever nobody sees rests")]
    public static void CullAnimators() => PerformanceManager.AnimationCull();

    [DebugMenuCallable("Only what is seen now goes on")]
    public static void StopAnimators() => PerformanceManager.AnimationStop();
}

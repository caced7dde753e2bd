/// <summary>Shown while the bonus after a win plays. Who knows it already may skip it with a tap.</summary>
public sealed class ReplayHeroModeBanner : Component
{
    /// <summary>The invitation to do so.</summary>
    public SceneObject? SkipHeroModeSubSection;

    private bool _tapToSkipEnabled;

    public void SelfDestruct(bool isActive)
    {
        if (isActive) return;
        RackNotifications.Shown.HeroModeActive -= SelfDestruct;
        Object.Destroy();
    }

    public void SkipHeroMode()
    {
        if (!_tapToSkipEnabled) return;
        RackNotifications.Shown.RaiseSkipHeroMode();
        SelfDestruct(false);
    }

    protected override void OnFirstRun()
    {
        RackNotifications.Shown.HeroModeActive += SelfDestruct;
        _tapToSkipEnabled = HeroModeBanner.IsTapToSkipEnabled;
        if (SkipHeroModeSubSection.Exists()) SkipHeroModeSubSection.IsActive = _tapToSkipEnabled;
    }

    protected override void OnDestroyed() => RackNotifications.Shown.HeroModeActive -= SelfDestruct;
}

/// <summary>Chooses what stands behind the title: the art of an event while the data ask for it.</summary>
public class LandingPageHelper : Component
{
    public SceneObject? StandardArt;
    public SceneObject? EventArt;

    protected override void OnFirstRun()
    {
        var isEvent = EventArt.Exists() && Get<LandingPageViewModel>() is { NeedSpecialLandingHUD: true };
        if (EventArt.Exists()) EventArt.IsActive = isEvent;
        if (StandardArt.Exists()) StandardArt.IsActive = !isEvent;
        GameNotifications.RaiseLandingPageLoaded(isEvent);
    }
}

/// <summary>Chooses the picture behind the title: that of an event, once there is one for it.</summary>
public class LandingPageHelper : Component
{
    public SceneObject? StandardArt;
    public SceneObject? EventArt;

    protected override void OnFirstRun()
    {
        if (EventArt.Exists()) EventArt.IsActive = false;
        if (StandardArt.Exists()) StandardArt.IsActive = true;
        GameNotifications.RaiseLandingPageLoaded(false);
    }
}

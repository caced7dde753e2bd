/// <summary>Makes its screen from a template, and again when the window has changed and it is gone.</summary>
public class UIStateOrientationController : UIStateDialog, IOrientationChanged
{
    public Template? LandscapeTemplate;

    public virtual void OnOrientationChanged()
    {
        if (_isClosing) return;
        if (activeObject.OrNull() is not { } screen) MakeScreen();
        else screen.IsActive = true;
        OrientationChanged();
    }

    /// <summary>The template has another shape now.</summary>
    public void MakeAnew()
    {
        if (_isClosing || activeObject.OrNull() is not { } screen) return;
        var before = LeftAsItWas.In(screen);
        screen.Destroy();
        MakeScreen();
        OpenDialog();
        if (activeObject.OrNull() is { } now) before.BringTo(now);
    }

    /// <summary>The screen stands: fill it.</summary>
    protected virtual void PopulateScreen() { }

    protected override void OnFirstRun()
    {
        UIGameNotifications.OrientationChangedListeners.Add(this);
        MakeScreen();
        OpenDialog();
    }

    protected override void OnDestroyed() => UIGameNotifications.OrientationChangedListeners.Remove(this);

    private void MakeScreen()
    {
        activeObject = LandscapeTemplate?.Copy(Object);
        PopulateScreen();
    }
}

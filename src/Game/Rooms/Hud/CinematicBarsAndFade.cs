/// <summary>Two dark bars above and below, when the room tells something by itself.</summary>
public sealed class CinematicBarsAndFade : Component, IOrientationChanged
{
    public Animator? animatorBars;
    public SceneObject? barsGO;

    public bool IsShowing { get; private set; }

    /// <summary>Of one bar, as a share of the screen: speech bubbles keep out of it.</summary>
    public static float BarViewportHeight { get; private set; }

    /// <summary>The bars slide in, or simply stand there.</summary>
    public void ShowBars(bool fadeIn)
    {
        IsShowing = true;
        if (!animatorBars.Exists()) return;
        animatorBars.ResetTrigger("Out");
        animatorBars.ResetTrigger(fadeIn ? "On" : "In");
        animatorBars.SetTrigger(fadeIn ? "In" : "On");
    }

    public void HideBars()
    {
        IsShowing = false;
        if (!animatorBars.Exists()) return;
        animatorBars.ResetTrigger("On");
        animatorBars.ResetTrigger("In");
        animatorBars.SetTrigger("Out");
    }

    public void OnOrientationChanged()
    {
        if (barsGO.OrNull()?.GetBelow<Widget>(true) is { } bar) BarViewportHeight = bar.Height / UiRoot.ActiveHeight;
    }

    protected override void OnFirstRun()
    {
        OnOrientationChanged();
        UIGameNotifications.OrientationChangedListeners.Add(this);
    }

    protected override void OnDestroyed() => UIGameNotifications.OrientationChangedListeners.Remove(this);
}

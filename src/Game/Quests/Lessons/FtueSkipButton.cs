/// <summary>Leaves the lesson. Escape does the same. In a window that is higher than wide it is larger, and lies below what stands at the upper edge.</summary>
public sealed class FtueSkipButton : Component, IOrientationChanged
{
    /// <summary>In a window that is nearly a square, the moves and the goals of a level lie along the upper edge.</summary>
    private static readonly Vector2 _belowGoals = new(-28, -BoardRoom.Above);

    public ScreenCorner? anchor;
    public Vector2 LandscapePixelOffset = new(-28, -30);
    public Vector2 PortraitPixelOffset = new(-28, -96);
    public float LandscapeScale = 1;
    public float PortraitScale = 1.2f;

    public static FtueSkipButton? Instance { get; private set; }

    public void OnClicked()
    {
        FTUEManager.Instance.OrNull()?.SkipActiveQuest();
        if (this.Exists()) Object.Destroy();
    }

    public void OnOrientationChanged()
    {
        if (!anchor.Exists()) return;
        anchor.Offset =
            BoardRoom.IsNeeded && GameSession.RackView.Exists() ? _belowGoals : JXUIHelper.IsLandscape ? LandscapePixelOffset : PortraitPixelOffset;
        Object.LocalScale = new(JXUIHelper.IsLandscape ? LandscapeScale : PortraitScale);
        anchor.Place();
    }

    protected override void OnCreated()
    {
        Instance = this;
        UIGameNotifications.OrientationChangedListeners.Add(this);
    }

    protected override void OnFirstRun() => OnOrientationChanged();

    protected override void OnDestroyed()
    {
        UIGameNotifications.OrientationChangedListeners.Remove(this);
        if (Instance == this) Instance = null;
    }
}

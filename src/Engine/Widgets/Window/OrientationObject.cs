/// <summary>Has one place on a wide window and another on a tall one.</summary>
public class OrientationObject : Component, IOrientationChanged
{
    public Vector3 PortraitOffset;
    public Vector3 LandscapeOffset;

    public void OnOrientationChanged() => Object.LocalPosition = !JXUIHelper.IsLandscape ? PortraitOffset : LandscapeOffset;

    protected override void OnCreated() => UIGameNotifications.OrientationChangedListeners.Add(this);

    protected override void OnFirstRun() => OnOrientationChanged();

    protected override void OnDestroyed() => UIGameNotifications.OrientationChangedListeners.Remove(this);
}

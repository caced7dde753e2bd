/// <summary>Makes an object larger or smaller where the window is wider than high.</summary>
public sealed class LandscapeScaler : Component, IOrientationChanged
{
    public float LandscapeScaleAdjust = 1;

    /// <summary>For objects whose size something else changes, too.</summary>
    public bool ApplyEveryFrame;

    private Vector3 _baseScale;

    public void OnOrientationChanged() => Object.LocalScale = _baseScale * (!JXUIHelper.IsLandscape ? 1 : LandscapeScaleAdjust);

    protected override void OnCreated()
    {
        _baseScale = Object.LocalScale;
        UIGameNotifications.OrientationChangedListeners.Add(this);
        OnOrientationChanged();
    }

    protected override void OnDestroyed() => UIGameNotifications.OrientationChangedListeners.Remove(this);

    protected override void OnLateFrame()
    {
        if (ApplyEveryFrame) OnOrientationChanged();
    }
}

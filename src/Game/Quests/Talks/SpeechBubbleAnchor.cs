/// <summary>A point beside somebody who may speak.</summary>
public class SpeechBubbleAnchor : Component, IOrientationChanged
{
    private static List<SpeechBubbleAnchor> anchors = [];

    public Vector3 PortraitOffset;
    public Vector3 LandscapeOffset;

    /// <summary>Moves the bubble's tail; to the right it also turns the other way.</summary>
    public Vector3 ArrowOffset;

    /// <summary>The one that has been there longest.</summary>
    public static SpeechBubbleAnchor? GetSpeechBubbleAnchor() => anchors.FirstOrDefault();

    public void SetPosition() => Object.LocalPosition = JXUIHelper.IsLandscape ? LandscapeOffset : PortraitOffset;

    public void OnOrientationChanged() => SetPosition();

    protected override void OnCreated()
    {
        anchors.Add(this);
        UIGameNotifications.OrientationChangedListeners.Add(this);
    }

    protected override void OnDestroyed()
    {
        anchors.Remove(this);
        UIGameNotifications.OrientationChangedListeners.Remove(this);
    }
}

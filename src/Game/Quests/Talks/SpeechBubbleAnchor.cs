/// <summary>A point beside somebody who may speak.</summary>
public sealed class SpeechBubbleAnchor : OrientationObject
{
    private static List<SpeechBubbleAnchor> anchors = [];

    /// <summary>Moves the bubble's tail; to the right it also turns the other way.</summary>
    public Vector3 ArrowOffset;

    /// <summary>The one that has been there longest.</summary>
    public static SpeechBubbleAnchor? GetSpeechBubbleAnchor() => anchors.FirstOrDefault();

    public void SetPosition() => OnOrientationChanged();

    protected override void OnCreated()
    {
        base.OnCreated();
        anchors.Add(this);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        anchors.Remove(this);
    }
}

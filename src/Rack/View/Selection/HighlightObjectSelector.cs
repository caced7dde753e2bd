namespace CoreRack;

/// <summary>On a piece of several parts: the one that glows when the piece is chosen.</summary>
public sealed class HighlightObjectSelector : RackBehaviour
{
    public SceneObject? ObjectToHighlight;
}

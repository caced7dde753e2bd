/// <summary>The frame of a small window that hangs over a thing of the world.</summary>
public class PickWindow : Component
{
    private const float Room = 24;

    public SceneObject? ContentLocation;
    public Widget? BackgroundLocation;

    /// <summary>What grows when the window opens.</summary>
    public SceneObject? TweenLocation;

    /// <summary>Called when the player closes it.</summary>
    public Action? DismissAction;

    /// <summary>Puts the content in, and makes the frame fit around it.</summary>
    public void SetContent(SceneObject content)
    {
        if (!ContentLocation.Exists()) return;
        content.SetParent(ContentLocation);
        content.LocalPosition = Vector3.Zero;
        if (!BackgroundLocation.Exists() || content.Get<Box>() is not { } box) return;
        box.LayOutNow();
        (BackgroundLocation.Width, BackgroundLocation.Height) = (box.Size.X + 2 * Room, box.Size.Y + 2 * Room);
    }
}

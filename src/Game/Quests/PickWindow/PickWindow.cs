/// <summary>The frame of a small window that hangs over a thing of the world.</summary>
public class PickWindow : Component
{
    public SceneObject? ContentLocation;
    public Widget? BackgroundLocation;

    /// <summary>What grows when the window opens.</summary>
    public SceneObject? TweenLocation;

    /// <summary>Called when the player closes it.</summary>
    public Action? DismissAction;

    /// <summary>Puts the content in, and lets the frame grow with it as far as the content says.</summary>
    public void ResizeBG(SceneObject? content)
    {
        if (!content.Exists() || !ContentLocation.Exists()) return;
        content.SetParent(ContentLocation);
        content.Get<Box>()?.LayOutNow();
        if (!BackgroundLocation.Exists()) return;
        var wishes = content.Get<PickWindowContent>() ?? new();
        var size = ScrollView.BoundsOf(ContentLocation).Size + wishes.Padding;
        if (wishes.AllowHorizontalResize) BackgroundLocation.Width = size.X;
        if (wishes.AllowVerticalResize) BackgroundLocation.Height = size.Y;
    }
}

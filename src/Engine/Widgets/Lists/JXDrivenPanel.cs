/// <summary>Pulls a list until an item stands in its middle, again and again until the player takes hold of it.</summary>
public class JXDrivenPanel : Component, IWidgetEvents
{
    public SceneObject? Panel;
    public float Amp = 5;

    private SceneObject? _forced;
    private bool _mouseDown;

    public void GotoItem(SceneObject item) => _forced = item;

    public void OnPress(bool isDown)
    {
        _mouseDown = isDown;
        if (isDown) _forced = null;
    }

    protected override void OnFrame()
    {
        if (!_forced.Exists() || _mouseDown || !Panel.Exists()) return;
        SpringMover.Begin(Panel, Panel.LocalPosition with { X = -Panel.ToLocal(_forced.Position).X }, Amp);
    }
}

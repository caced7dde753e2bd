/// <summary>Makes its widget as wide as the screen, once.</summary>
public class FullWidthSprite : Component
{
    protected override void OnCreated()
    {
        if (Object.Get<Widget>() is { } widget) widget.Width = UiRoot.ScreenSize.X / Object.LocalScale.X;
        Destroy();
    }
}

/// <summary>A click beside the sheet closes it.</summary>
internal sealed class ScrimCover : Component, IWidgetEvents
{
    public UIStateScrim Scrim = null!;

    public void OnClick() => Scrim.CloseScrim();
}

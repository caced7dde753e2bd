/// <summary>Keeps its object at a place of the window, whatever its size: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
public sealed class ScreenCorner : Component
{
    public Vector2 Corner;
    public Vector2 Offset;

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        Place();
    }

    protected override void OnDisabled() => Screen.Resized -= Place;

    private void Place() => Object.LocalPosition = new((Corner - new Vector2(.5f)) * UiRoot.ScreenSize + Offset, 0);
}

/// <summary>The small sheet of the bonus round stands beside the board, or above its corner where there is no room at the side.</summary>
internal sealed class WinHudPlace : Component
{
    private const float Small = .5f;

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        Place();
    }

    protected override void OnDisabled() => Screen.Resized -= Place;

    private void Place()
    {
        var isAbove = Screen.Aspect <= 1 || BoardRoom.IsNeeded;
        var corner = Get<ScreenCorner>()!;
        corner.Corner = new(0, isAbove ? 1 : .5f);
        corner.Offset = isAbove ? new(96, -86) : new(180, 60);
        Object.LocalScale = new(isAbove ? Small : 1);
        corner.Place();
    }
}

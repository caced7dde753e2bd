/// <summary>Stands below the board of an upright window, and else at the window's lower edge.</summary>
internal sealed class BelowBoard : Component
{
    private const float Distance = 56;
    private const float Edge = 34;

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        Place();
    }

    protected override void OnDisabled() => Screen.Resized -= Place;

    private void Place() =>
        Object.LocalPosition = OverBoard.Middle with
        {
            Y = MathF.Max(Edge - UiRoot.ActiveHeight / 2, GameHudPlaces.IsUpright ? GameHudPlaces.Board.Bottom - Distance : float.MinValue)
        };
}

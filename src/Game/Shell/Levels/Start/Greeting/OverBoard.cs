/// <summary>Stands over the middle of the board, wherever that is in the window.</summary>
public sealed class OverBoard : Component
{
    /// <summary>The middle of the board's width, where the screens are.</summary>
    public static Vector3 Middle
    {
        get
        {
            if (GameSession.RackView.OrNull() is not { Layout.TileSize: > 0 } view) return Vector3.Zero;
            view.RackLeftRightInViewport(out var left, out var right);
            return new((left + right - 1) / 2 * UiRoot.ScreenSize.X, 0, 0);
        }
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        RackNotifications.Shown.RackViewCameraRefreshed += Place;
        Place();
    }

    protected override void OnDisabled()
    {
        Screen.Resized -= Place;
        RackNotifications.Shown.RackViewCameraRefreshed -= Place;
    }

    private void Place() => Object.LocalPosition = Middle with { Y = Object.LocalPosition.Y };
}

/// <summary>Stands over the middle of the board, wherever that is in the window.</summary>
public sealed class OverBoard : Component
{
    /// <summary>The board's frame.</summary>
    private const float Frame = 10;

    /// <summary>It stands on the board's upper edge, and hides no fruit. Otherwise it is as high as it was put.</summary>
    public bool IsAbove { get; set; }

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

    private void Place()
    {
        var height = Object.LocalPosition.Y;
        if (IsAbove && GameSession.RackView.OrNull() is { Layout.TileSize: > 0 } view)
        {
            view.RackTopBottomInViewport(out var top, out _);
            height = (top - .5f) * UiRoot.ScreenSize.Y + Frame;
        }

        Object.LocalPosition = Middle with { Y = height };
    }
}

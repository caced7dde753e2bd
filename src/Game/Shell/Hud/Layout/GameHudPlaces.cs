/// <summary>Puts the parts of the HUD where the window and the board leave room for them.</summary>
internal sealed class GameHudPlaces : Component
{
    private const float SideRoom = 330;
    private const float FarFromBoard = 200;
    private const float CornerDistance = 56;
    private const float SheetHeight = 50;
    private const float ToolsHeight = -282;
    private const float MeterHeight = 88;
    private const float MeterRoom = 110;

    /// <summary>The board's frame and a little air.</summary>
    private const float BoardEdge = 10;

    public SceneObject Side = null!;
    public SceneObject Tools = null!;
    public SceneObject Corner = null!;

    /// <summary>Only where it has a use.</summary>
    public SceneObject Meter = null!;

    private (Vector2 Screen, float BoardLeft) _placedFor;

    protected override void OnLateFrame()
    {
        Meter.IsActive = LegendsManager.GetInstance.OrNull() is { IsOfUse: true };
        var (screen, left) = (UiRoot.ScreenSize, BoardLeft);
        if (_placedFor == (screen, left)) return;
        _placedFor = (screen, left);
        var room = screen.X * left - BoardEdge;
        var middle = MathF.Max(room / 2, room - FarFromBoard) - screen.X / 2;
        var scale = new Vector3(MathF.Min(1, room / SideRoom));
        (Side.LocalPosition, Side.LocalScale) = (new(middle, SheetHeight, 0), scale);
        (Tools.LocalPosition, Tools.LocalScale) = (new(middle, ToolsHeight, 0), scale);
        Corner.LocalPosition = new(screen / 2 - new Vector2(CornerDistance), 0);
        var besideBoard = screen.X * (1 - BoardRight);
        (Meter.LocalPosition, Meter.LocalScale) = (new((screen.X - besideBoard) / 2, MeterHeight, 0), new(MathF.Min(1, besideBoard / MeterRoom)));
    }

    private static float BoardRight
    {
        get
        {
            if (GameSession.RackView.OrNull() is not { Layout.TileSize: > 0 } view) return .83f;
            view.RackLeftRightInViewport(out _, out var right);
            return right;
        }
    }

    private static float BoardLeft
    {
        get
        {
            if (GameSession.RackView.OrNull() is not { Layout.TileSize: > 0 } view) return .316f;
            view.RackLeftRightInViewport(out var left, out _);
            return left;
        }
    }
}

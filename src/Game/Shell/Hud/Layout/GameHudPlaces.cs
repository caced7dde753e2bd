/// <summary>Puts the parts of the HUD where the window and the board leave room for them: beside the board, or above and below it where the window is upright.</summary>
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

    private const float MachineRoom = 210, MachineHeight = 146;

    // Around the board of an upright window
    private const float AboveBoard = 40, BelowBoard = 70, SmallMeter = .48f, MeterMiddle = 84;

    public SceneObject Side = null!;
    public SceneObject Tools = null!;
    public SceneObject Corner = null!;

    /// <summary>Only where it has a use.</summary>
    public SceneObject Meter = null!;

    /// <summary>That of the workshop.</summary>
    public SceneObject Machine = null!;

    private (Vector2 Screen, Rect Board) _placedFor;

    /// <summary>What it takes up of the screen, around its middle; what it usually does, as long as there is none. In an upright window all boards have the room of the largest.</summary>
    private static Rect Board
    {
        get
        {
            var (left, right) = (.316f, .83f);
            if (GameSession.RackView.OrNull() is { Layout.TileSize: > 0 } view)
            {
                var cell = view.Layout.TileSize * UiRoot.PixelSize;
                if (IsUpright) return Rect.Around(new(0, view.RackViewPosition.Y * cell), new Vector2(GameSession.Rack!.Dimension.kVisibleTilesWide, RackDimension.kVisibleTilesHigh) * view.RackScale * cell);
                view.RackLeftRightInViewport(out left, out right);
            }

            return Rect.Between(new((left - .5f) * UiRoot.ScreenSize.X, 0), new((right - .5f) * UiRoot.ScreenSize.X, 0));
        }
    }

    private static bool IsUpright => Screen.Aspect <= 1;

    protected override void OnLateFrame()
    {
        Meter.IsActive = LegendsManager.GetInstance.OrNull() is { IsOfUse: true };
        var (screen, board) = (UiRoot.ScreenSize, Board);
        if (_placedFor == (screen, board)) return;
        _placedFor = (screen, board);
        Side.GetBelow<GameHudSheet>(true)!.Turn(IsUpright);
        if (IsUpright) PlaceAround(board);
        else PlaceBeside(board, screen);
    }

    private static void Place(SceneObject part, Vector2 place, float scale, Vector2 away)
    {
        (part.LocalPosition, part.LocalScale) = (new(place, 0), new(scale, scale, 1));
        part.Child("Away")!.LocalPosition = new(away, 0);
    }

    private void PlaceBeside(Rect board, Vector2 screen)
    {
        var room = board.Left + screen.X / 2 - BoardEdge;
        var middle = MathF.Max(room / 2, room - FarFromBoard) - screen.X / 2;
        var scale = MathF.Min(1, room / SideRoom);
        Place(Side, new(middle, SheetHeight), scale, new(-480, 0));
        Place(Tools, new(middle, ToolsHeight), scale, new(0, -220));
        Place(Corner, screen / 2 - new Vector2(CornerDistance), 1, new(0, 160));
        var besideBoard = screen.X / 2 - board.Right;
        Place(Meter, new((screen.X - besideBoard) / 2, MeterHeight), MathF.Min(1, besideBoard / MeterRoom), new(320, 0));
        Place(Machine, new((screen.X - besideBoard) / 2, MachineHeight - screen.Y / 2), MathF.Min(1, besideBoard / MachineRoom), new(320, 0));
    }

    private void PlaceAround(Rect board)
    {
        var (above, below) = (new Vector2(0, UiRoot.ActiveHeight / 2), new Vector2(0, -UiRoot.ActiveHeight / 2));
        var sheet = new Vector2(0, board.Top + AboveBoard + GameHudSheet.Lying.Y / 2);
        Place(Side, sheet, 1, above);
        Place(Corner, sheet + GameHudSheet.Lying / 2 - new Vector2(8), 1, above);
        Place(Tools, new(0, board.Bottom - BelowBoard), 1, below);
        Place(Meter, new(board.Right - 36, MathF.Max(board.Bottom - BelowBoard - 20, below.Y + MeterMiddle)), SmallMeter, below);
        Place(Machine, new(board.Left + 36, MathF.Max(board.Bottom - BelowBoard - 20, below.Y + MeterMiddle)), SmallMeter, below);
    }
}

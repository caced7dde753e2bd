namespace CoreRack;

/// <summary>
/// What a window that is nearly a square leaves for the board: what stands around it lies above, the tools at the left or below, wherever the
/// cells become larger. In units around the middle of the screen. Wider windows have all of it beside the board, and upright ones have room enough.
/// </summary>
public static class BoardRoom
{
    /// <summary>For the moves and the goals.</summary>
    public const float Above = 172;

    /// <summary>For the tools.</summary>
    public const float Beside = 92, Below = 96;

    /// <summary>The board's frame and a little air.</summary>
    private const float Edge = 17;

    private const float Narrowest = .76f, Widest = 1.3f;

    /// <summary>From here on there is room for the tools at the side.</summary>
    private const float Wide = .85f;

    /// <summary>The cells of a small board aren't much larger.</summary>
    private const int FewestCells = 7;

    public static bool IsNeeded => Screen.Aspect is > Narrowest and < Widest;

    public static bool HasToolsBeside => Screen.Aspect > Wide;

    /// <summary>What the board takes up; and so how large a cell is.</summary>
    public static (Rect Place, float Cell) Of(Rack rack)
    {
        var cells = new Vector2(
            Math.Clamp(rack.Width, FewestCells, rack.Dimension.kVisibleTilesWide),
            Math.Clamp(rack.Height, FewestCells, RackDimension.kVisibleTilesHigh));
        var (aside, under) = HasToolsBeside ? (Beside, Edge) : (Edge, Below);
        var room = UiRoot.ScreenSize - new Vector2(2 * aside, Above + under);
        var chutes = rack.RackDef.GetFeature<RackFeatureSpawners>() is { StandsAboveBoard: true } ? RackSpawnerIndicator.Height : 0;
        var cell = MathF.Min(room.X / cells.X, room.Y / (cells.Y + chutes));
        return (Rect.Around(new(0, (under - Above - chutes * cell) / 2), cells * cell), cell);
    }
}

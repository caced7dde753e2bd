namespace CoreRack;

/// <summary>How many cells the screen is high, and so how large a cell is.</summary>
public sealed class MainLayout(Rack rack)
{
    /// <summary>The whole view is a little smaller than the world in which it stands.</summary>
    public const float ViewScaleForBoard = 0.75f;

    private const float CellsHigh = 9.9f;

    /// <summary>Next to the board on the narrowest screens: a cell and the edges.</summary>
    private const float CellsAround = 1.9f;

    /// <summary>Almost 3 : 2.</summary>
    private const float Narrow = 1.49f;

    public float ScreenWidthInTiles { get; set; } = rack.Dimension.kVisibleTilesWide;

    public float ScreenHeightInTiles { get; set; } = RackDimension.kVisibleTilesHigh;

    /// <summary>Pixels; 0 until the camera has been set.</summary>
    public float TileSize { get; private set; }

    public static float CellsHighAt(Rack rack, float aspect) =>
        aspect > 1 ? aspect < Narrow ? rack.Dimension.kVisibleTilesWide + CellsAround : CellsHigh : CellsHigh / aspect;

    public void SetGameOrthoCamera(Rack rack, Camera? camera)
    {
        var height = CellsHighAt(rack, Screen.Aspect);
        ScreenHeightInTiles = height;
        TileSize = Screen.Height / height;
        if (camera.Exists()) camera.OrthographicSize = height * ViewScaleForBoard / 2;
    }
}

namespace CoreRack;

/// <summary>One cell of a drawn path or rope: of its sixteen pictures it shows the one that meets its neighbours.</summary>
public sealed class TileMap
{
    [Flags]
    public enum TileMapDirection
    {
        NONE = 0,
        SOUTH = 1,
        WEST = 2,
        EAST = 4,
        NORTH = 8,
    }

    public SceneObject?[] TilesGO = new SceneObject?[16];
    public TileMapDirection bitTile;

    public void ClearBitTile() => bitTile = TileMapDirection.NONE;

    public void AddDirection(Vector2 from, Vector2 to) => bitTile |= DirectionToBitMask(to - from);

    /// <summary>The pictures are numbered from the top, so a step up leads south.</summary>
    public static TileMapDirection DirectionToBitMask(Vector2 step) => step switch
    {
        { X: 1 } => TileMapDirection.EAST,
        { X: -1 } => TileMapDirection.WEST,
        { Y: 1 } => TileMapDirection.SOUTH,
        { Y: -1 } => TileMapDirection.NORTH,
        _ => TileMapDirection.NONE,
    };

    public SceneObject? GetTile() => TilesGO[(int)bitTile];

    public SceneObject? GetTileAndEnable()
    {
        var tile = GetTile();
        if (tile.Exists()) tile.IsActive = true;
        return tile;
    }

    public void HideTile()
    {
        foreach (var tile in TilesGO)
            if (tile.Exists()) tile.IsActive = false;
    }
}

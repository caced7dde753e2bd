namespace CoreRack;

/// <summary>Which cells have a tile.</summary>
internal sealed class TileOccupancy
{
    private readonly HashSet<(int X, int Y)> _tiles = [];
    private readonly int _last;

    public TileOccupancy(IEnumerable<TileRenderer.Tile> tiles)
    {
        foreach (var tile in tiles)
        {
            _tiles.Add((tile._x, tile._y));
            _last = Math.Max(_last, Math.Max(tile._x, tile._y));
        }
    }

    public bool Has(int x, int y) => _tiles.Contains((x, y));

    /// <summary>The cells without a tile, in and around the board, row by row from the lowest.</summary>
    public IEnumerable<(int X, int Y)> EmptyCells()
    {
        for (var y = -1; y <= _last + 1; y++)
            for (var x = -1; x <= _last + 1; x++)
                if (!Has(x, y)) yield return (x, y);
    }
}

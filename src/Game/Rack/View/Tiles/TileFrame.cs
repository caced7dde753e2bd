namespace CoreRack;

/// <summary>
/// The frame around all that is played on. It is drawn by the empty cells: each looks at its four corners, and whatever no corner has drawn is
/// straight. A line is half a cell wide, a little more of it on the empty side.
/// </summary>
internal sealed class TileFrame
{
    /// <summary>The corner, from the middle of the cell, with its pieces: the corner itself and its two arms.</summary>
    private static readonly (int X, int Y, TilePatch[] Inside, TilePatch[] Outside, TilePatch Upright, TilePatch Level)[] _corners =
    [
        (-1, -1,
            [new(-.735f, -.735f, .5f, .5f, 2, 0, 1, 1), new(-.735f, -.235f, .5f, .235f, 1, 1, 1, 0), new(-.235f, -.735f, .235f, .5f, 1, 1, 0, 1)],
            [new(-.735f, -.735f, .5f, .5f, 1, 1, 1, 1), new(-.735f, -1, .5f, .265f, 1, 1, 1, 0), new(-1, -.735f, .265f, .5f, 1, 1, 0, 1)],
            new(-.735f, -.5f, .5f, .5f, 1, 1, 1, 0), new(-.5f, -.735f, .5f, .5f, 1, 1, 0, 1)),
        (1, -1,
            [new(.235f, -.735f, .5f, .5f, 3, 0, 1, 1), new(.235f, -.235f, .5f, .235f, 0, 1, 1, 0), new(0, -.735f, .235f, .5f, 1, 1, 0, 1)],
            [new(.235f, -.735f, .5f, .5f, 0, 1, 1, 1), new(.235f, -1, .5f, .265f, 0, 1, 1, 0), new(.735f, -.735f, .265f, .5f, 1, 1, 0, 1)],
            new(.235f, -.5f, .5f, .5f, 0, 1, 1, 0), new(0, -.735f, .5f, .5f, 1, 1, 0, 1)),
        (-1, 1,
            [new(-.735f, .235f, .5f, .5f, 2, 1, 1, 1), new(-.735f, 0, .5f, .235f, 1, 1, 1, 0), new(-.235f, .235f, .235f, .5f, 1, 0, 0, 1)],
            [new(-.735f, .235f, .5f, .5f, 1, 0, 1, 1), new(-.735f, .735f, .5f, .265f, 1, 1, 1, 0), new(-1, .235f, .265f, .5f, 1, 0, 0, 1)],
            new(-.735f, 0, .5f, .5f, 1, 1, 1, 0), new(-.5f, .235f, .5f, .5f, 1, 0, 0, 1)),
        (1, 1,
            [new(.235f, .235f, .5f, .5f, 3, 1, 1, 1), new(.235f, 0, .5f, .235f, 0, 1, 1, 0), new(0, .235f, .235f, .5f, 1, 0, 0, 1)],
            [new(.235f, .235f, .5f, .5f, 0, 0, 1, 1), new(.235f, .735f, .5f, .265f, 0, 1, 1, 0), new(.735f, .235f, .265f, .5f, 1, 0, 0, 1)],
            new(.235f, 0, .5f, .5f, 0, 1, 1, 0), new(0, .235f, .5f, .5f, 1, 0, 0, 1)),
    ];

    private readonly TileOccupancy _tiles;

    /// <summary>Corners of cells that are drawn, by cell and corner.</summary>
    private readonly HashSet<(int X, int Y, int CornerX, int CornerY)> _drawn = [];

    public TileFrame(TileOccupancy tiles) => _tiles = tiles;

    public void Draw(Action<int, int, TilePatch> draw)
    {
        foreach (var (x, y) in _tiles.EmptyCells())
            foreach (var corner in _corners) DrawCorner(x, y, corner.X, corner.Y, corner.Inside, corner.Outside, draw);
        foreach (var (x, y) in _tiles.EmptyCells())
            foreach (var corner in _corners)
            {
                if (_drawn.Contains((x, y, corner.X, corner.Y))) continue;
                var (beside, above) = (_tiles.Has(x + corner.X, y), _tiles.Has(x, y + corner.Y));
                if (beside && !above) draw(x, y, corner.Upright);
                else if (above && !beside) draw(x, y, corner.Level);
            }
    }

    private void DrawCorner(int x, int y, int dx, int dy, TilePatch[] inside, TilePatch[] outside, Action<int, int, TilePatch> draw)
    {
        var (beside, above) = (_tiles.Has(x + dx, y), _tiles.Has(x, y + dy));
        var isInside = beside && above;
        if (!isInside && (beside || above || !_tiles.Has(x + dx, y + dy))) return;
        foreach (var patch in isInside ? inside : outside) draw(x, y, patch);
        _drawn.Add((x, y, dx, dy));
        if (isInside) return;
        _drawn.Add((x, y + dy, dx, -dy));
        _drawn.Add((x + dx, y, -dx, dy));
    }
}

namespace CoreRack;

/// <summary>
/// The frame around all that is played on, and its shadow on what lies behind. Both are drawn by the empty cells: each looks at its four
/// corners, and whatever no corner has drawn is straight. A line is half a cell wide, a little more of it on the empty side.
/// </summary>
public sealed partial class TileRenderer
{
    private const short TileMark = 1;
    private const float Half = .5f;

    /// <summary>The corner, from the middle of the cell, with its pieces: the corner itself and its two arms, or a straight line.</summary>
    private static readonly (int X, int Y, short Mark, TilePatch[] Inside, TilePatch[] Outside, TilePatch Upright, TilePatch Level)[] _corners =
    [
        (-1, -1, 2,
            [new(-.735f, -.735f, .5f, .5f, 2, 0, 1, 1), new(-.735f, -.235f, .5f, .235f, 1, 1, 1, 0), new(-.235f, -.735f, .235f, .5f, 1, 1, 0, 1)],
            [new(-.735f, -.735f, .5f, .5f, 1, 1, 1, 1), new(-.735f, -1, .5f, .265f, 1, 1, 1, 0), new(-1, -.735f, .265f, .5f, 1, 1, 0, 1)],
            new(-.735f, -.5f, .5f, .5f, 1, 1, 1, 0), new(-.5f, -.735f, .5f, .5f, 1, 1, 0, 1)),
        (1, -1, 4,
            [new(.235f, -.735f, .5f, .5f, 3, 0, 1, 1), new(.235f, -.235f, .5f, .235f, 0, 1, 1, 0), new(0, -.735f, .235f, .5f, 1, 1, 0, 1)],
            [new(.235f, -.735f, .5f, .5f, 0, 1, 1, 1), new(.235f, -1, .5f, .265f, 0, 1, 1, 0), new(.735f, -.735f, .265f, .5f, 1, 1, 0, 1)],
            new(.235f, -.5f, .5f, .5f, 0, 1, 1, 0), new(0, -.735f, .5f, .5f, 1, 1, 0, 1)),
        (-1, 1, 8,
            [new(-.735f, .235f, .5f, .5f, 2, 1, 1, 1), new(-.735f, 0, .5f, .235f, 1, 1, 1, 0), new(-.235f, .235f, .235f, .5f, 1, 0, 0, 1)],
            [new(-.735f, .235f, .5f, .5f, 1, 0, 1, 1), new(-.735f, .735f, .5f, .265f, 1, 1, 1, 0), new(-1, .235f, .265f, .5f, 1, 0, 0, 1)],
            new(-.735f, 0, .5f, .5f, 1, 1, 1, 0), new(-.5f, .235f, .5f, .5f, 1, 0, 0, 1)),
        (1, 1, 16,
            [new(.235f, .235f, .5f, .5f, 3, 1, 1, 1), new(.235f, 0, .5f, .235f, 0, 1, 1, 0), new(0, .235f, .235f, .5f, 1, 0, 0, 1)],
            [new(.235f, .235f, .5f, .5f, 0, 0, 1, 1), new(.235f, .735f, .5f, .265f, 0, 1, 1, 0), new(.735f, .235f, .265f, .5f, 1, 0, 0, 1)],
            new(.235f, 0, .5f, .5f, 0, 1, 1, 0), new(0, .235f, .5f, .5f, 1, 0, 0, 1)),
    ];

    /// <summary>The board with a ring around it: for each cell whether it has a tile, or which of its corners are drawn.</summary>
    private short[] _occupancyMask = [];

    private int _occupancyMaskDim;

    /// <summary>Forgets all tiles; the highest column or row is told beforehand.</summary>
    private void ResetMask(int last)
    {
        if (_occupancyMaskDim == last + 3)
        {
            Array.Clear(_occupancyMask);
            return;
        }

        _occupancyMaskDim = last + 3;
        _occupancyMask = new short[_occupancyMaskDim * _occupancyMaskDim];
    }

    private ref short MaskAt(int x, int y) => ref _occupancyMask[(y + 1) * _occupancyMaskDim + x + 1];

    private bool HasTile(int x, int y) => x >= 0 && y >= 0 && x < _occupancyMaskDim - 2 && y < _occupancyMaskDim - 2 && MaskAt(x, y) == TileMark;

    private void MarkCorner(int x, int y, int cornerX, int cornerY)
    {
        if (x >= -1 && y >= -1 && x < _occupancyMaskDim - 1 && y < _occupancyMaskDim - 1) MaskAt(x, y) |= (short)(2 << (cornerX + 1) / 2 + cornerY + 1);
    }

    private void AddFrame(MeshData mesh)
    {
        for (var y = -1; y < _occupancyMaskDim - 1; y++)
            for (var x = -1; x < _occupancyMaskDim - 1; x++)
                if (!HasTile(x, y)) AddCorners(mesh, x, y);
        for (var y = -1; y < _occupancyMaskDim - 1; y++)
            for (var x = -1; x < _occupancyMaskDim - 1; x++)
                if (!HasTile(x, y)) AddLines(mesh, x, y);
    }

    private void AddCorners(MeshData mesh, int x, int y)
    {
        foreach (ref readonly var corner in _corners.AsSpan())
        {
            var (beside, above) = (HasTile(x + corner.X, y), HasTile(x, y + corner.Y));
            var isInside = beside && above;
            if (!isInside && (beside || above || !HasTile(x + corner.X, y + corner.Y))) continue;
            foreach (var patch in isInside ? corner.Inside : corner.Outside) AddPatch(mesh, x, y, FrameDepth, patch);
            MarkCorner(x, y, corner.X, corner.Y);
            if (isInside) continue;
            MarkCorner(x, y + corner.Y, corner.X, -corner.Y);
            MarkCorner(x + corner.X, y, -corner.X, corner.Y);
        }
    }

    private void AddLines(MeshData mesh, int x, int y)
    {
        foreach (ref readonly var corner in _corners.AsSpan())
        {
            if ((MaskAt(x, y) & corner.Mark) != 0) continue;
            var (beside, above) = (HasTile(x + corner.X, y), HasTile(x, y + corner.Y));
            if (beside && !above) AddPatch(mesh, x, y, FrameDepth, corner.Upright);
            else if (above && !beside) AddPatch(mesh, x, y, FrameDepth, corner.Level);
        }
    }

    private void AddShadows(MeshData mesh)
    {
        for (var y = -1; y < _occupancyMaskDim - 1; y++)
            for (var x = -1; x < _occupancyMaskDim - 1; x++)
                if (!HasTile(x, y)) AddShadows(mesh, x, y);
    }

    /// <summary>Only tiles above and to the right throw one onto the cell.</summary>
    private void AddShadows(MeshData mesh, int x, int y)
    {
        var (right, up, upRight) = (HasTile(x + 1, y), HasTile(x, y + 1), HasTile(x + 1, y + 1));
        if (right && !HasTile(x, y - 1) && !HasTile(x + 1, y - 1))
        {
            Add(.25f, -.5f, .25f, .25f, 3, 2.5f, Half, Half);
            Add(.25f, -.25f, .25f, .25f, 2.5f, 2, Half, 0);
        }
        else if (right)
        {
            Add(.25f, -.5f, .25f, .5f, 2.5f, 2, Half, 0);
        }

        if (up && !HasTile(x - 1, y) && !HasTile(x - 1, y + 1))
        {
            Add(-.5f, .25f, .25f, .25f, 3.5f, 2, Half, Half);
            Add(-.25f, .25f, .25f, .25f, 2, 2.5f, 0, Half);
        }
        else if (up)
        {
            Add(-.5f, .25f, .5f, .25f, 2, 2.5f, 0, Half);
        }

        switch (up, right, upRight)
        {
            case (true, true, _):
                Add(0, 0, .5f, .5f, 2, 2, 1, 1);
                break;
            case (true, false, false):
                Add(.25f, .25f, .25f, .25f, 2, 3, Half, Half);
                Add(0, .25f, .25f, .25f, 2, 2.5f, 0, Half);
                break;
            case (true, false, true):
                Add(0, .25f, .5f, .25f, 2, 2.5f, 0, Half);
                break;
            case (false, false, true):
                Add(.25f, .25f, .25f, .25f, 3, 2, Half, Half);
                break;
            case (false, true, false):
                Add(.25f, .25f, .25f, .25f, 2, 3.5f, Half, Half);
                Add(.25f, 0, .25f, .25f, 2.5f, 2, Half, 0);
                break;
            case (false, true, true):
                Add(.25f, 0, .25f, .5f, 2.5f, 2, Half, 0);
                break;
        }

        void Add(float dx, float dy, float width, float height, float u, float v, float uSize, float vSize) =>
            AddPatch(mesh, x, y, ShadowDepth, new TilePatch(dx, dy, width, height, u, v, uSize, vSize));
    }
}

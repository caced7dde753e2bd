namespace CoreRack;

/// <summary>
/// An empty cell beside tiles, on a board that scrolls. Twelve places along its border show the frame of its neighbours: they run clockwise
/// from the lower left corner (0), over the upper left (3) and upper right (6) to the lower right one (9).
/// </summary>
public sealed class FrameTile
{
    public enum EdgeType
    {
        EMPTY = 0,
        LINE_VERTICAL = 1,
        LINE_HORIZONTAL = 2,
        CORNER_INSIDE = 3,
        CORNER_OUTSIDE = 4,
        RESERVED = 5,
        RESERVED_L = 6,
        RESERVED_T = 7,
        RESERVED_R = 8,
        RESERVED_B = 9,
    }

    /// <summary>Neighbours run clockwise, too, from the lower left.</summary>
    public static readonly int[] tileMapDeltaX = [-1, -1, -1, 0, 1, 1, 1, 0];

    public static readonly int[] tileMapDeltaY = [-1, 0, 1, 1, 1, 0, -1, -1];

    private const int PlaceCount = 12;
    private const float Piece = 0.25f;

    /// <summary>Where each place lies in the cell, in quarters.</summary>
    private static readonly (int Column, int Row)[] _places = [(0, 0), (0, 1), (0, 2), (0, 3), (1, 3), (2, 3), (3, 3), (3, 2), (3, 1), (3, 0), (2, 0), (1, 0)];

    /// <summary>
    /// The corners with their neighbours: across the corner, below or above, and beside. A frame that turns around the corner reaches into the
    /// two latter: what it puts there.
    /// </summary>
    private static readonly Corner[] _corners =
    [
        new(0, 0, 7, 1, [11, 10], [1, 2], (9, EdgeType.RESERVED_B, 10), (3, EdgeType.RESERVED_L, 2)),
        new(3, 2, 3, 1, [4, 5], [2, 1], (6, EdgeType.RESERVED_T, 5), (0, EdgeType.RESERVED_L, 1)),
        new(6, 4, 3, 5, [5, 4], [7, 8], (3, EdgeType.RESERVED_T, 4), (9, EdgeType.RESERVED_R, 8)),
        new(9, 6, 7, 5, [10, 11], [8, 7], (0, EdgeType.RESERVED_B, 11), (6, EdgeType.RESERVED_R, 7)),
    ];

    public float X { get; private set; }
    public float Y { get; private set; }
    public float W { get; private set; }
    public float H { get; private set; }

    public EdgeType[] Edges { get; } = new EdgeType[PlaceCount];

    public Neighbor[] Neighbors { get; } = new Neighbor[8];

    public void Init(int x, int y)
    {
        Array.Clear(Edges);
        Array.Clear(Neighbors);
        (X, Y, W, H) = (x - 0.5f, y - 0.5f, 1, 1);
    }

    /// <summary>The upper edge stays.</summary>
    public void ExpandDown(float newHeight) => (Y, H) = (Y + H - newHeight, newHeight);

    /// <summary>The lower edge stays.</summary>
    public void ExpandUp(float newHeight) => H = newHeight;

    /// <summary>The right edge stays.</summary>
    public void ExpandLeft(float newWidth) => (X, W) = (X + W - newWidth, newWidth);

    /// <summary>The left edge stays.</summary>
    public void ExpandRight(float newWidth) => W = newWidth;

    public void CreateBorders()
    {
        foreach (var corner in _corners)
        {
            var (above, across, beside) = (IsTile(corner.Above), IsTile(corner.Across), IsTile(corner.Beside));
            if (above && beside) Edges[corner.Place] = EdgeType.CORNER_INSIDE;
            else if (across && !above && !beside) MakeOutsideCorner(corner);
            if (beside) MakeBorder(corner.Place, corner.Column, EdgeType.LINE_VERTICAL);
            if (above) MakeBorder(corner.Place, corner.Row, EdgeType.LINE_HORIZONTAL);
        }
    }

    /// <summary>What one place shows of the frame, with the texture in sixteenths.</summary>
    internal bool TryGetFrame(int place, out TilePatch patch)
    {
        var (column, row) = _places[place];
        (float U, float V, float USize, float VSize) look = (Edges[place], place) switch
        {
            (EdgeType.CORNER_INSIDE, 0) => (5, 1, 1, 1),
            (EdgeType.CORNER_INSIDE, 3) => (5, 2, 1, 1),
            (EdgeType.CORNER_INSIDE, 6) => (6, 2, 1, 1),
            (EdgeType.CORNER_INSIDE, 9) => (6, 1, 1, 1),
            (EdgeType.LINE_HORIZONTAL, _) => (2, row == 0 ? 3 : 0, 0, 1),
            (EdgeType.LINE_VERTICAL, _) => (column == 0 ? 3 : 0, 2, 1, 0),
            (EdgeType.RESERVED_L, 0) => (2, 1, 2, 1),
            (EdgeType.RESERVED_L, 3) => (2, 2, 2, 1),
            (EdgeType.RESERVED_T, 3) => (0, 0, 2, 1),
            (EdgeType.RESERVED_T, 6) => (2, 0, 2, 1),
            (EdgeType.RESERVED_R, 6) => (0, 2, 2, 1),
            (EdgeType.RESERVED_R, 9) => (0, 1, 2, 1),
            (EdgeType.RESERVED_B, 0) => (0, 3, 2, 1),
            (EdgeType.RESERVED_B, 9) => (2, 3, 2, 1),
            _ => default,
        };
        patch = Cut(column, row) with { U = look.U, V = look.V, USize = look.USize, VSize = look.VSize };
        // An arm shares its piece with the neighbour behind it.
        if (look.USize == 2) patch = patch with { X = column == 0 ? patch.X - Piece : patch.X, Width = patch.Width + Piece };
        return look.USize + look.VSize > 0;
    }

    /// <summary>The shadow below it: only tiles above and to the right throw one.</summary>
    internal bool TryGetShadow(int place, out TilePatch patch)
    {
        var (column, row) = _places[place];
        (float U, float V, float USize, float VSize) look = (Edges[place], place) switch
        {
            (EdgeType.CORNER_INSIDE, 9) => (5, 4, 1, 0),
            (EdgeType.CORNER_INSIDE, 6) => (5, 5, 1, 1),
            (EdgeType.CORNER_INSIDE, 3) => (4, 5, 0, 1),
            (EdgeType.LINE_HORIZONTAL, >= 3 and <= 6) => (4, 5, 0, 1),
            (EdgeType.LINE_VERTICAL, >= 6 and <= 9) => (5, 4, 1, 0),
            (EdgeType.CORNER_OUTSIDE, 6) => (6, 4, 1, 1),
            (EdgeType.RESERVED_R, 6) => (4, 7, 1, 1),
            (EdgeType.RESERVED_R, 9) => (6, 5, 1, 1),
            (EdgeType.RESERVED_T, 3) => (7, 4, 1, 1),
            (EdgeType.RESERVED_T, 6) => (4, 6, 1, 1),
            _ => default,
        };
        patch = Cut(column, row) with { U = look.U, V = look.V, USize = look.USize, VSize = look.VSize };
        return look.USize + look.VSize > 0;
    }

    /// <summary>The rectangle of a place: corners keep their size as long as they can, and what lies between them gives way.</summary>
    private TilePatch Cut(int column, int row)
    {
        var (x, width) = Cut(X, W, column);
        var (y, height) = Cut(Y, H, row);
        return new TilePatch(x, y, width, height, 0, 0, 0, 0);
    }

    private static (float Start, float Length) Cut(float start, float length, int quarter)
    {
        var end = length < 2 * Piece ? length / 2 : Piece;
        var middle = length / 2 - end;
        return quarter switch
        {
            0 => (start, end),
            1 => (start + end, middle),
            2 => (start + length / 2, middle),
            _ => (start + length - end, end),
        };
    }

    private bool IsTile(int neighbor) => Neighbors[neighbor]._type == Neighbor.Type.TILE;

    private void MakeBorder(int corner, int[] others, EdgeType line)
    {
        if (Edges[corner] == EdgeType.EMPTY) Edges[corner] = line;
        foreach (var place in others)
            if (Edges[place] == EdgeType.EMPTY) Edges[place] = line;
    }

    private void MakeOutsideCorner(in Corner corner)
    {
        Edges[corner.Place] = EdgeType.CORNER_OUTSIDE;
        if (Neighbors[corner.Beside]._ft is { } beside)
        {
            beside.Edges[corner.ArmBeside.Place] = corner.ArmBeside.Type;
            beside.Edges[corner.ArmBeside.Line] = EdgeType.LINE_HORIZONTAL;
        }

        if (Neighbors[corner.Above]._ft is not { } above) return;
        above.Edges[corner.ArmAbove.Place] = corner.ArmAbove.Type;
        above.Edges[corner.ArmAbove.Line] = EdgeType.LINE_VERTICAL;
    }

    public struct Neighbor
    {
        public enum Type
        {
            NOTHING = 0,
            HOLE = 1,
            TILE = 2,
        }

        public FrameTile? _ft;
        public Type _type;
    }

    private readonly record struct Corner(
        int Place, int Across, int Above, int Beside, int[] Row, int[] Column, (int Place, EdgeType Type, int Line) ArmBeside, (int Place, EdgeType Type, int Line) ArmAbove);
}

namespace CoreRack;

/// <summary>Finding the runs around a piece and naming the shape they form.</summary>
public sealed partial class PieceMatch
{
    private const int LongestRun = 8;

    private static readonly Vector2[] _AxisAlignedDir = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    /// <summary>Pieces of the start's colour in a row, nearest first, by <see cref="Axis"/>; null where there is none.</summary>
    private readonly List<RackPiece>?[] _runs = new List<RackPiece>?[4];

    public int upPieceListCount => _runs[(int)Axis.Up]?.Count ?? 0;
    public int rightPieceListCount => _runs[(int)Axis.Right]?.Count ?? 0;
    public int downPieceListCount => _runs[(int)Axis.Down]?.Count ?? 0;
    public int leftPieceListCount => _runs[(int)Axis.Left]?.Count ?? 0;

    private void Grow(RackPiece start, bool includeDropPieces, DirectionFilter direction, bool dropOnly, bool simulated)
    {
        if (includeDropPieces && start.isPieceDrop && start.CanTrigger()) AddPiece(start);
        if ((start.isPieceFruit || start.isPieceColorize) && !start.IsMatchable()) return;
        if (!dropOnly) FindRuns(start, direction);

        if (leftPieceListCount + rightPieceListCount > 1)
        {
            isLeft = AddRun(Axis.Left);
            isRight = AddRun(Axis.Right);
        }

        if (upPieceListCount + downPieceListCount > 1)
        {
            isUp = AddRun(Axis.Up);
            isDown = AddRun(Axis.Down);
        }

        if (Count > 0)
        {
            Root = start;
            Pieces.Add(start);
            Shape = Count == 1 ? ShapeType.Single : FindShape();
            ProcessSpecialPieces();
            HighestCount = Count;
            if (Count != 3 || Shape != ShapeType.Line)
            {
                if (Count == 4 && Shape == ShapeType.Line && Motion == Vector2.Zero) Motion = Vector2.UnitY;
                if (Count > 3 && _rack!.isSquareMatchEnabled && CoreRackSettings.IncludeSquareInMatch) AddSquare(start);
                return;
            }
        }

        // A square can arise beside a line of three, or without any line.
        if (_rack!.isSquareMatchEnabled && !dropOnly && AddSquare(start)) BecomeSquare(start, simulated);
    }

    private void FindRuns(RackPiece start, DirectionFilter direction)
    {
        if (direction != DirectionFilter.VerticalOnly)
        {
            FindRun(start, Axis.Left);
            FindRun(start, Axis.Right);
        }

        if (direction != DirectionFilter.HorizontalOnly)
        {
            FindRun(start, Axis.Up);
            FindRun(start, Axis.Down);
        }
    }

    private void FindRun(RackPiece start, Axis axis)
    {
        var step = _AxisAlignedDir[(int)axis];
        for (var distance = 1; distance <= LongestRun; distance++)
        {
            if (GetMatchingPieceWithOffset(start.Position, step.X * distance, step.Y * distance, start.FoodIndex) is not { } piece) return;
            (_runs[(int)axis] ??= new List<RackPiece>(4)).Add(piece);
        }
    }

    private RackPiece? GetMatchingPieceWithOffset(Vector2 position, float dx, float dy, int color) =>
        _rack!.GetPiece(position, dx, dy) is { } piece && piece.FoodIndex == color && piece.IsMatchableFast() && (!_rack.IsScrollingEnabled || piece.IsMatchable())
            ? piece
            : null;

    private bool AddRun(Axis axis)
    {
        if (_runs[(int)axis] is not { } run) return false;
        foreach (var piece in run) Pieces.Add(piece);
        return true;
    }

    private ShapeType FindShape()
    {
        if (leftPieceListCount >= 2 && rightPieceListCount >= 2)
        {
            if (AddRun(Axis.Up) | AddRun(Axis.Down)) return ShapeType.SuperT;
        }
        else if (upPieceListCount >= 2 && downPieceListCount >= 2 && (AddRun(Axis.Left) | AddRun(Axis.Right))) return ShapeType.SuperT;

        if (!(isLeft || isRight) || !(isUp || isDown)) return ShapeType.Line;
        return isLeft && isRight || isUp && isDown ? ShapeType.T : ShapeType.L;
    }

    /// <summary>Adds the first two by two block through the start whose other pieces no square has claimed yet.</summary>
    private bool AddSquare(RackPiece start)
    {
        foreach (var side in (ReadOnlySpan<Axis>)[Axis.Left, Axis.Right])
        {
            foreach (var other in (ReadOnlySpan<Axis>)[Axis.Up, Axis.Down])
            {
                if (FreeNeighbor(side) is not { } beside || FreeNeighbor(other) is not { } above) continue;
                var corner = _AxisAlignedDir[(int)side] + _AxisAlignedDir[(int)other];
                if (GetMatchingPieceWithOffset(start.Position, corner.X, corner.Y, start.FoodIndex) is not { PieceMatchHint: null } diagonal) continue;
                Pieces.Add(start);
                Pieces.Add(beside);
                Pieces.Add(above);
                Pieces.Add(diagonal);
                isLeft |= side == Axis.Left;
                isRight |= side == Axis.Right;
                isUp |= other == Axis.Up;
                isDown |= other == Axis.Down;
                return true;
            }
        }

        return false;
    }

    private RackPiece? FreeNeighbor(Axis axis) => _runs[(int)axis] is [{ PieceMatchHint: null } neighbor, ..] ? neighbor : null;

    private void BecomeSquare(RackPiece start, bool simulated)
    {
        Shape = ShapeType.Square;
        Root = start;
        if (!simulated)
        {
            foreach (var piece in Pieces) piece.PieceMatchHint = this;
        }
        ProcessSpecialPieces();
        HighestCount = Count;
    }
}

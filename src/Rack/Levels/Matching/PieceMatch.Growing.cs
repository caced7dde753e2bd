namespace CoreRack;

/// <summary>Finding the runs around a piece and naming the shape they form.</summary>
public sealed partial class PieceMatch
{
    private const int LongestRun = 8;

    /// <summary>How many pieces of the start's colour follow it in a row.</summary>
    public int upPieceListCount { get; private set; }
    public int rightPieceListCount { get; private set; }
    public int downPieceListCount { get; private set; }
    public int leftPieceListCount { get; private set; }

    private void Grow(RackPiece start, bool includeDropPieces, DirectionFilter direction, bool dropOnly, bool simulated)
    {
        if (includeDropPieces && start.isPieceDrop && start.CanTrigger()) AddPiece(start);
        if ((start.isPieceFruit || start.isPieceColorize) && !start.IsMatchable()) return;
        if (!dropOnly) FindRuns(start, direction);

        if (leftPieceListCount + rightPieceListCount > 1)
        {
            isLeft = AddRun(start, Axis.Left);
            isRight = AddRun(start, Axis.Right);
        }

        if (upPieceListCount + downPieceListCount > 1)
        {
            isUp = AddRun(start, Axis.Up);
            isDown = AddRun(start, Axis.Down);
        }

        if (Count > 0)
        {
            Root = start;
            Pieces.Add(start);
            Shape = Count == 1 ? ShapeType.Single : FindShape(start);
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
            leftPieceListCount = CountRun(start, Axis.Left);
            rightPieceListCount = CountRun(start, Axis.Right);
        }

        if (direction != DirectionFilter.HorizontalOnly)
        {
            upPieceListCount = CountRun(start, Axis.Up);
            downPieceListCount = CountRun(start, Axis.Down);
        }
    }

    private int CountRun(RackPiece start, Axis axis)
    {
        var length = 0;
        while (length < LongestRun && GetMatchingPiece(start, GetStep(axis) * (length + 1)) != null) length++;
        return length;
    }

    private RackPiece? GetMatchingPiece(RackPiece start, int steps) =>
        GetPiece(start, steps) is { } piece && piece.FoodIndex == start.FoodIndex && piece.IsMatchableFast() && (!_rack!.IsScrollingEnabled || piece.IsMatchable())
            ? piece
            : null;

    private RackPiece? GetPiece(RackPiece start, int steps) => _rack!.PieceManager.GetPiece(start.GetIndexFromPosition + steps);

    /// <summary>From a cell to the next, in flat indices. Spare columns without pieces part the rows.</summary>
    private int GetStep(Axis axis) => axis switch
    {
        Axis.Up => _rack!.Dimension.kMaxGridWidth,
        Axis.Right => 1,
        Axis.Down => -_rack!.Dimension.kMaxGridWidth,
        _ => -1,
    };

    private int GetRun(Axis axis) => axis switch
    {
        Axis.Up => upPieceListCount,
        Axis.Right => rightPieceListCount,
        Axis.Down => downPieceListCount,
        _ => leftPieceListCount,
    };

    private bool AddRun(RackPiece start, Axis axis)
    {
        var length = GetRun(axis);
        for (var distance = 1; distance <= length; distance++) Pieces.Add(GetPiece(start, GetStep(axis) * distance)!);
        return length > 0;
    }

    private ShapeType FindShape(RackPiece start)
    {
        if (leftPieceListCount >= 2 && rightPieceListCount >= 2)
        {
            if (AddRun(start, Axis.Up) | AddRun(start, Axis.Down)) return ShapeType.SuperT;
        }
        else if (upPieceListCount >= 2 && downPieceListCount >= 2 && (AddRun(start, Axis.Left) | AddRun(start, Axis.Right))) return ShapeType.SuperT;

        if (!(isLeft || isRight) || !(isUp || isDown)) return ShapeType.Line;
        return isLeft && isRight || isUp && isDown ? ShapeType.T : ShapeType.L;
    }

    /// <summary>Adds the first two by two block through the start whose other pieces no square has claimed yet.</summary>
    private bool AddSquare(RackPiece start)
    {
        if (leftPieceListCount + rightPieceListCount == 0 || upPieceListCount + downPieceListCount == 0) return false;
        foreach (var side in (ReadOnlySpan<Axis>)[Axis.Left, Axis.Right])
        {
            foreach (var other in (ReadOnlySpan<Axis>)[Axis.Up, Axis.Down])
            {
                if (FreeNeighbor(start, side) is not { } beside || FreeNeighbor(start, other) is not { } above) continue;
                if (GetMatchingPiece(start, GetStep(side) + GetStep(other)) is not { PieceMatchHint: null } diagonal) continue;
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

    private RackPiece? FreeNeighbor(RackPiece start, Axis axis) =>
        GetRun(axis) > 0 && GetPiece(start, GetStep(axis)) is { PieceMatchHint: null } neighbor ? neighbor : null;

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

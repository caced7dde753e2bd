namespace CoreRack;

/// <summary>Finding the runs around a piece and naming the shape they form.</summary>
public sealed partial class PieceMatch
{
    private const int LongestRun = 8;

    private readonly Runs _runs;

    /// <summary>How many pieces of the start's colour follow it in a row.</summary>
    private readonly record struct Runs(int Up, int Right, int Down, int Left)
    {
        public bool MakeLine => Left + Right > 1 || Up + Down > 1;

        /// <summary>A square needs a neighbour on both axes.</summary>
        public bool MayMakeSquare => Left + Right > 0 && Up + Down > 0;
    }

    public int upPieceListCount => _runs.Up;
    public int rightPieceListCount => _runs.Right;
    public int downPieceListCount => _runs.Down;
    public int leftPieceListCount => _runs.Left;

    /// <summary>The match around a piece; null when there is none, as for most pieces that are swapped.</summary>
    internal static PieceMatch? Find(Rack rack, RackPiece start)
    {
        var at = start.GetIndexFromPosition;
        var runs = CountRuns(rack, start, at, DirectionFilter.Any);
        if (!start.isPieceDrop && !runs.MakeLine && !(rack.isSquareMatchEnabled && runs.MayMakeSquare)) return null;
        var match = new PieceMatch(rack, runs);
        match.Grow(start, at, true, false, false);
        return match.Count > 0 ? match : null;
    }

    private static Runs CountRuns(Rack rack, RackPiece start, int at, DirectionFilter direction)
    {
        var (above, isScrolling, pieces) = (rack.Dimension.kMaxGridWidth, rack.IsScrollingEnabled, rack.PieceManager.RackPiecesList);
        var (isHigh, isWide) = (direction != DirectionFilter.HorizontalOnly, direction != DirectionFilter.VerticalOnly);
        return new Runs(isHigh ? Count(above) : 0, isWide ? Count(1) : 0, isHigh ? Count(-above) : 0, isWide ? Count(-1) : 0);

        int Count(int step)
        {
            var length = 0;
            for (var index = at + step; length < LongestRun && (uint)index < (uint)pieces.Length; index += step)
            {
                if (pieces[index] is not { } next || !Matches(start, next, isScrolling)) break;
                length++;
            }

            return length;
        }
    }

    private static bool Matches(RackPiece start, RackPiece piece, bool isScrolling) =>
        piece.FoodIndex == start.FoodIndex && piece.IsMatchableFast() && (!isScrolling || piece.IsMatchable());

    private void Grow(RackPiece start, int at, bool includeDropPieces, bool dropOnly, bool simulated)
    {
        if (includeDropPieces && start.isPieceDrop && start.CanTrigger()) AddPiece(start);
        if ((start.isPieceFruit || start.isPieceColorize) && !start.IsMatchable()) return;

        if (leftPieceListCount + rightPieceListCount > 1)
        {
            isLeft = AddRun(at, Axis.Left);
            isRight = AddRun(at, Axis.Right);
        }

        if (upPieceListCount + downPieceListCount > 1)
        {
            isUp = AddRun(at, Axis.Up);
            isDown = AddRun(at, Axis.Down);
        }

        if (Count > 0)
        {
            Root = start;
            Pieces.Add(start);
            Shape = Count == 1 ? ShapeType.Single : FindShape(at);
            ProcessSpecialPieces();
            HighestCount = Count;
            if (Count != 3 || Shape != ShapeType.Line)
            {
                if (Count == 4 && Shape == ShapeType.Line && Motion == Vector2.Zero) Motion = Vector2.UnitY;
                if (Count > 3 && _rack!.isSquareMatchEnabled && CoreRackSettings.IncludeSquareInMatch) AddSquare(start, at);
                return;
            }
        }

        // A square can arise beside a line of three, or without any line.
        if (_rack!.isSquareMatchEnabled && !dropOnly && AddSquare(start, at)) BecomeSquare(start, simulated);
    }

    private RackPiece? GetMatchingPiece(RackPiece start, int index) =>
        GetPiece(index) is { } piece && Matches(start, piece, _rack!.IsScrollingEnabled) ? piece : null;

    private RackPiece? GetPiece(int index) => _rack!.PieceManager.GetPiece(index);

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

    private bool AddRun(int at, Axis axis)
    {
        var (length, step) = (GetRun(axis), GetStep(axis));
        for (var distance = 1; distance <= length; distance++) Pieces.Add(GetPiece(at + step * distance)!);
        return length > 0;
    }

    private ShapeType FindShape(int at)
    {
        if (leftPieceListCount >= 2 && rightPieceListCount >= 2)
        {
            if (AddRun(at, Axis.Up) | AddRun(at, Axis.Down)) return ShapeType.SuperT;
        }
        else if (upPieceListCount >= 2 && downPieceListCount >= 2 && (AddRun(at, Axis.Left) | AddRun(at, Axis.Right))) return ShapeType.SuperT;

        if (!(isLeft || isRight) || !(isUp || isDown)) return ShapeType.Line;
        return isLeft && isRight || isUp && isDown ? ShapeType.T : ShapeType.L;
    }

    /// <summary>Adds the first two by two block through the start whose other pieces no square has claimed yet.</summary>
    private bool AddSquare(RackPiece start, int at)
    {
        if (leftPieceListCount + rightPieceListCount == 0 || upPieceListCount + downPieceListCount == 0) return false;
        foreach (var side in (ReadOnlySpan<Axis>)[Axis.Left, Axis.Right])
        {
            foreach (var other in (ReadOnlySpan<Axis>)[Axis.Up, Axis.Down])
            {
                if (FreeNeighbor(at, side) is not { } beside || FreeNeighbor(at, other) is not { } above) continue;
                if (GetMatchingPiece(start, at + GetStep(side) + GetStep(other)) is not { PieceMatchHint: null } diagonal) continue;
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

    private RackPiece? FreeNeighbor(int at, Axis axis) =>
        GetRun(axis) > 0 && GetPiece(at + GetStep(axis)) is { PieceMatchHint: null } neighbor ? neighbor : null;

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

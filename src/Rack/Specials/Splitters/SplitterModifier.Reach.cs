namespace CoreRack;

/// <summary>Which cells the blast reaches.</summary>
public sealed partial class SplitterModifier
{
    private static readonly Vector2[] _straightAndDiagonal = [new(0, 1), new(1, 1), new(1, 0), new(1, -1)];
    private static readonly Vector2[] _diagonals = [new(1, 1), new(1, -1)];

    /// <summary>How far the last blast went on each side; the view sizes its streak by it.</summary>
    public int horizontalClearRightCount { get; private set; }
    public int horizontalClearLeftCount { get; private set; }
    public int verticalClearDownCount { get; private set; }
    public int verticalClearUpCount { get; private set; }

    /// <summary>The steps of a blast in all eight directions, its own cell being the first.</summary>
    public int eightWayClearUpCount { get; set; }

    /// <summary>In the order in which the blast reaches them; a cell can come twice.</summary>
    public List<Vector2> GetPossiblePops(bool getEmptyCells)
    {
        if (!rack.Exists()) return [];
        var pops = new List<Vector2>(rack.Width + rack.Height);
        horizontalClearRightCount = horizontalClearLeftCount = verticalClearDownCount = verticalClearUpCount = 0;
        if (SuperCrateLength > SUPERCRATE_LENGTH_WRAP) Width = 3;
        var width = rack.Width;
        var height = rack.Height;
        switch (ActiveDirection)
        {
            case DirectionEnum.DiagonalCorners:
                foreach (var direction in _diagonals) WalkCorners(pops, direction, width, getEmptyCells);
                break;
            case DirectionEnum.EightWay:
                foreach (var direction in _straightAndDiagonal) WalkAround(pops, direction, width, getEmptyCells);
                break;
            case DirectionEnum.Horizontal or DirectionEnum.Cross:
                Walk(pops, Vector2.UnitX, Vector2.UnitY, width, getEmptyCells);
                if (ActiveDirection == DirectionEnum.Cross) Walk(pops, Vector2.UnitY, Vector2.UnitX, height, getEmptyCells);
                break;
            case DirectionEnum.DiagonalUpRight:
                Walk(pops, new Vector2(1, 1), Vector2.UnitY, width, getEmptyCells);
                break;
            case DirectionEnum.Vertical:
                Walk(pops, Vector2.UnitY, Vector2.UnitX, height, getEmptyCells);
                break;
            case DirectionEnum.DiagonalDownRight:
                Walk(pops, new Vector2(1, -1), Vector2.UnitX, height, getEmptyCells);
                break;
        }

        return pops;
    }

    /// <summary>True when the blast goes on past the cell.</summary>
    public bool AddPossiblePop(List<Vector2> pops, Vector2 cell, bool getEmptyCells)
    {
        if (!rack._cellArray.IsWithinRackBoundries(cell) || (!getEmptyCells && !rack.IsCoordPlayable(cell))) return true;
        if (cell == ActivePoint) return true;
        if (!ignoreBlockers && rack.GetPiece(cell) is { _blockSplitters: true } blocker)
        {
            if (blocker.Has(PieceTraits.TakesHitOfLines)) pops.Add(cell);
            return false;
        }

        pops.Add(cell);
        return true;
    }

    /// <summary>The reach of one lane.</summary>
    public int GetLength(int lane, int defaultLength) =>
        SuperCrateLength < 1 ? defaultLength
        : lane != 1 && SuperCrateLength > SUPERCRATE_LENGTH_WRAP ? SuperCrateLength - SUPERCRATE_LENGTH_WRAP
        : SuperCrateLength < SUPERCRATE_LENGTH_WRAP ? SuperCrateLength : defaultLength;

    /// <summary>The cells of a chain of blasts, in the order in which it takes them.</summary>
    public void GetKillCellsWithIndex(int startIndex, List<(Vector2 Cell, int Index)> killList, HashSet<Vector2> usedPoints)
    {
        foreach (var cell in GetPossiblePops(false))
        {
            if (!usedPoints.Add(cell)) continue;
            var index = (int)(startIndex + Vector2.Distance(Point, cell) + 0.1f);
            killList.Add((cell, index));
            if (cell == Point || rack.GetPiece(cell) is not { FrostCount: 0, GetSplitter: { } next }) continue;
            next.FlipIfSame(this);
            next.GetKillCellsWithIndex(index, killList, usedPoints);
        }
    }

    private void Walk(List<Vector2> pops, Vector2 direction, Vector2 across, int length, bool getEmptyCells)
    {
        for (var lane = 0; lane < Width; lane++)
            WalkLane(pops, ActivePoint + across * (lane - Width / 2), direction, GetLength(lane, length), getEmptyCells);
    }

    /// <summary>Only the neighbours, unless it has several lanes.</summary>
    private void WalkCorners(List<Vector2> pops, Vector2 direction, int length, bool getEmptyCells)
    {
        var isFirst = true;
        for (var lane = 0; lane < Width; lane++)
        {
            var reach = GetLength(lane, length);
            if (reach < 1) continue;
            WalkLane(pops, ActivePoint + Vector2.UnitY * (lane - Width / 2), direction, isFirst ? Math.Min(reach, 2) : reach, getEmptyCells);
            isFirst = false;
        }
    }

    /// <summary>All lanes of a direction share the steps that it may take.</summary>
    private void WalkAround(List<Vector2> pops, Vector2 direction, int length, bool getEmptyCells)
    {
        var taken = 0;
        for (var lane = 0; lane < Width; lane++)
        {
            var reach = GetLength(lane, length);
            if (taken <= eightWayClearUpCount) reach = Math.Min(reach, eightWayClearUpCount - taken);
            taken += WalkLane(pops, ActivePoint + Vector2.UnitY * (lane - Width / 2), direction, reach, getEmptyCells);
        }
    }

    /// <summary>Both ways from the middle, step by step, until each side is stopped; says how many steps it took.</summary>
    private int WalkLane(List<Vector2> pops, Vector2 middle, Vector2 direction, int length, bool getEmptyCells)
    {
        var goesForward = true;
        var goesBack = true;
        var isVertical = direction == Vector2.UnitY;
        for (var i = 0; i < length; i++)
        {
            goesForward = goesForward && AddPossiblePop(pops, middle + direction * i, getEmptyCells);
            goesBack = goesBack && AddPossiblePop(pops, middle - direction * i, getEmptyCells);
            if (goesForward && isVertical) verticalClearUpCount++;
            else if (goesForward) horizontalClearRightCount++;
            if (goesBack && isVertical) verticalClearDownCount++;
            else if (goesBack) horizontalClearLeftCount++;
        }

        return Math.Max(0, length);
    }
}

namespace CoreRack;

/// <summary>Finding a cell by chance, for whatever lands anywhere on the board. Only the level's own chance is used.</summary>
public partial class Rack
{
    /// <summary>Draws that hit nothing don't count as tries; on a board without pieces there would be no end to them.</summary>
    private const int MostIdleDrawsPerSlot = 64;

    public bool TryFindRandomCell(out Vector2 coord, Func<Vector2, bool>? isValid, bool findGoalCell) =>
        TryDrawCell(out coord, isValid, findGoalCell, 1, IsScrollingEnabled ? 16 : 8);

    /// <summary>For what somebody has earned or paid for: it fails only when no cell at all can take it.</summary>
    public bool TryFindAnyCell(out Vector2 coord, Func<Vector2, bool>? isValid) =>
        TryFindRandomCell(out coord, isValid, false) || TryFindRandomCellUsingValidList(out coord, isValid, false);

    /// <summary>Prefers the middle of the board, the more the greater the factor.</summary>
    public bool TryFindRandomCellThroughNormalDistribution(out Vector2 coord, Func<Vector2, bool>? isValid, bool findGoalCell, int bellCurveFactor)
    {
        coord = default;
        return bellCurveFactor >= 1 && TryDrawCell(out coord, isValid, findGoalCell, bellCurveFactor, IsScrollingEnabled ? 32 : 16);
    }

    /// <summary>Looks at all pieces first and so fails only when none fits.</summary>
    public bool TryFindRandomCellUsingValidList(out Vector2 coord, Func<Vector2, bool>? isValid, bool findGoalCell)
    {
        var fitting = new List<Vector2>();
        foreach (var piece in PieceManager.RackPiecesList)
        {
            if (piece == null || (IsScrollingEnabled && !piece.IsVisibleFruit)) continue;
            if (PassesCellTests(piece, piece.Position, isValid, findGoalCell)) fitting.Add(piece.Position);
        }

        coord = fitting.Count == 0 ? default : fitting[RandomInt(fitting.Count)];
        return fitting.Count > 0;
    }

    /// <summary>Tries the cell in the middle of as many drawn ones as asked for, once for every so many slots of the board.</summary>
    private bool TryDrawCell(out Vector2 coord, Func<Vector2, bool>? isValid, bool findGoalCell, int drawsPerTry, int slotsPerTry)
    {
        var total = _cellArray.List.Length;
        var idle = total * MostIdleDrawsPerSlot;
        for (var tries = total / slotsPerTry; tries > 0 && idle > 0;)
        {
            var sum = Vector2.Zero;
            for (var drawn = 0; drawn < drawsPerTry && idle > 0;)
            {
                if (_cellArray.List[RandomInt(total)] is { } any)
                {
                    sum += any.Position;
                    drawn++;
                }
                else
                {
                    idle--;
                }
            }

            var cell = GetCell(sum / drawsPerTry);
            var piece = cell == null ? null : GetPiece(cell.Position);
            if (cell == null || (piece != null && IsScrollingEnabled && !piece.IsVisibleFruit))
            {
                idle--;
                continue;
            }

            if (piece != null && PassesCellTests(piece, cell.Position, isValid, findGoalCell))
            {
                coord = cell.Position;
                return true;
            }

            tries--;
        }

        return TryTutorialCell(out coord, isValid);
    }

    private bool PassesCellTests(RackPiece piece, Vector2 coord, Func<Vector2, bool>? isValid, bool findGoalCell) =>
        AllowsTouch(coord, false)
        && (isValid == null || isValid(coord))
        && (!findGoalCell || piece.RackTarget is { IsWinCondition: true });

    /// <summary>While a tutorial names its cells, the first of them is always an answer.</summary>
    private bool TryTutorialCell(out Vector2 coord, Func<Vector2, bool>? isValid)
    {
        coord = default;
        if (Host.Lessons is not { Whitelist: { Count: > 0 } whitelist }) return false;
        if (isValid == null || isValid(whitelist[0])) coord = whitelist[0];
        return true;
    }
}

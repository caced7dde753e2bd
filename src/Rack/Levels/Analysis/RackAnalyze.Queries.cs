namespace CoreRack;

/// <summary>Single questions about the board and the moves of the last search, for whoever helps a player or plays against him.</summary>
public sealed partial class RackAnalyze
{
    /// <summary>Any of the moves, by the board's chance; null when there is none.</summary>
    public AnalyzePotentialMoveInfo? PickRandomMove() => PotentialMoves is { Count: > 0 } moves ? moves[RandomInt(moves.Count)] : null;

    /// <summary>The colour that a move brings together, which its hint can name; -1 for none.</summary>
    public int HintFindColor(AnalyzePotentialMoveInfo move) => move._included is [var first, ..] ? GetSwapColor(first) : -1;

    public int GetSwapColor(Vector2 coord) => GetPiece(coord) is { FoodIndex: >= 0 } piece ? piece.FoodIndex : -1;

    /// <summary>The piece stands in a line of three already.</summary>
    public bool IsMatch3(Vector2 coord)
    {
        if (GetSwapColor(coord) is var color && color < 0 || FindMatch3Neighbors(coord) is not { } groups) return false;
        for (var side = 0; side < groups.Length; side++)
            if (groups[side]._color == color && (groups[side].CoordCount > 1 || groups[Opposite(side)]._color == color)) return true;
        return false;
    }

    /// <summary>One of the moves begins or ends here.</summary>
    public bool CanSwapToCreateMatch3(Vector2 coord)
    {
        var cell = GetIndex(coord);
        for (var i = 0; i < Moves.Count; i++)
            if (Moves[i].Type == AnalyzePotentialMoveInfo.MoveType.Swap && (Moves[i].From == cell || Moves[i].To == cell)) return true;
        return false;
    }

    public bool PiecesAreSwappable(IEnumerable<Vector2> coords) => coords.All(coord => GetPiece(coord)?.IsSwappable() == true);

    /// <summary>What it is worth to clear all that a goal still wants of what lies on the board, as a basket does.</summary>
    public float ScoreUseBarrel(RackTarget target, ScoreInfo info, MoveScoreWeights weights)
    {
        var (score, wanted) = (0f, target.Remaining);
        for (var x = 0; x < RackWidth; x++)
            for (var y = 0; y < RackHeight && wanted > 0; y++)
            {
                var coord = new Vector2(x, y);
                if (GetPiece(coord)?.RackTarget != target) continue;
                score += ScorePopPiece(coord, info, weights, MAX_SCORING_RECURSION - 1);
                wanted--;
            }

        return score;
    }
}

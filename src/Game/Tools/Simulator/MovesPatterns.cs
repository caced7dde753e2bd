using System.Collections;

/// <summary>
/// A player who knows the special fruits: he joins two of them where he can, then makes new ones, and looks at the goals only between equals.
/// </summary>
public sealed class MovesPatterns : MovesBase
{
    /// <summary>More than any prediction.</summary>
    private const int Picked = 1_000_000;

    /// <summary>The move that he has found by trying them all; null when there is none.</summary>
    public AnalyzePiece? Best { get; private set; }

    public override IEnumerator CalculateWeightsCoroutine()
    {
        Best = new RackAnalyze(GameSession.Rack!).PickBestMoveV2(true);
        yield break;
    }

    /// <summary>What he hasn't found himself counts as the analysis says.</summary>
    public override List<int> GetWeights()
    {
        Predict();
        var found = _moves.FindIndex(IsBest);
        if (found >= 0) _weights[found] += Picked;
        return _weights;
    }

    private bool IsBest(AnalyzePotentialMoveInfo move) => Best switch
    {
        null => false,
        { DragMove: { Count: > 1 } way } => move._motion.Count > 1 && move._motion[0] == way[0] && move._motion[^1] == way[^1],
        _ =>
            move is { _moveType: AnalyzePotentialMoveInfo.MoveType.Swap, _motion: [var from, var to, ..] }
                && (from == Best.MoveFrom && to == Best.MoveTo || from == Best.MoveTo && to == Best.MoveFrom),
    };
}

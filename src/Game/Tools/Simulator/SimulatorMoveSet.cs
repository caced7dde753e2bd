/// <summary>One decision: the moves to choose from, their weights, and the choice.</summary>
public sealed class SimulatorMoveSet(List<AnalyzePotentialMoveInfo> moves)
{
    public AnalyzePotentialMoveInfo? PickedMove { get; set; }

    /// <summary>The same as the search for shapes sees it, when that has chosen.</summary>
    public AnalyzePiece? PickedMoveV2 { get; set; }

    /// <summary>What the player would be shown.</summary>
    public AnalyzePotentialMoveInfo? HintBestMove { get; set; }

    public List<AnalyzePotentialMoveInfo> AllMoves { get; set; } = moves;

    /// <summary>One for each move, in the same order.</summary>
    public List<int> Weights { get; set; } = [.. new int[moves.Count]];

    public IMoves? Calculator { get; set; }

    public void SetCalculator(IMoves calculator) => Calculator = calculator;

    public void SetWeights(List<int> weights) => Weights = [.. weights];
}

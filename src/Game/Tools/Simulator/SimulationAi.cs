/// <summary>The moves that the board offers, for whoever plays by chance.</summary>
public sealed class SimulationAi(Rack rack) : RackBaseHelper(rack)
{
    private readonly RackAnalyze _analyze = new(rack);
    private List<AnalyzePotentialMoveInfo>? _moves;

    /// <summary>Those of the last <see cref="Calculate"/>.</summary>
    public IReadOnlyList<AnalyzePotentialMoveInfo>? Moves => _moves;

    public void Calculate()
    {
        _analyze.FindAllPotentialMovesOnRack(0, 0);
        _moves = [.. _analyze.PotentialMoves ?? []];
    }
}

/// <summary>The moves that the board offers, for whoever plays by chance.</summary>
public sealed class SimulationAi(Rack rack) : RackBaseHelper(rack)
{
    private readonly RackAnalyze _analyze = new(rack);

    /// <summary>Those of the last <see cref="Calculate"/>.</summary>
    public IReadOnlyList<AnalyzePotentialMoveInfo>? Moves { get; private set; }

    public void Calculate()
    {
        _analyze.FindAllPotentialMovesOnRack(0, _rackDef.CurrentPanel);
        Moves = [.. _analyze.PotentialMoves ?? []];
    }
}

using System.Collections;

/// <summary>Choosers that need no time to think.</summary>
public abstract class MovesBase : IMoves
{
    protected List<AnalyzePotentialMoveInfo> _moves = [];
    protected List<int> _weights = [];

    /// <summary>Its weights are what the analysis of the board expects: nobody has to list the moves for it.</summary>
    public virtual bool TakesPredictions => false;

    public virtual void SetupMoves(List<AnalyzePotentialMoveInfo> moves)
    {
        _moves = moves;
        _weights = [];
    }

    public virtual IEnumerator CalculateWeightsCoroutine()
    {
        yield break;
    }

    public abstract List<int> GetWeights();

    public string GetSummary() => GetType().Name;

    /// <summary>What the analysis of the board expects of each move.</summary>
    protected List<int> Predict()
    {
        _weights = [.. _moves.Select(move => (int)move._predictiveScore)];
        return _weights;
    }
}

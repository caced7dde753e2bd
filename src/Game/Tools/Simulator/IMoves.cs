using System.Collections;

/// <summary>Weighs the moves of one decision.</summary>
public interface IMoves
{
    void SetupMoves(List<AnalyzePotentialMoveInfo> moves);

    /// <summary>To be run to its end before the weights are read.</summary>
    IEnumerator CalculateWeightsCoroutine();

    List<int> GetWeights();

    /// <summary>Who it is.</summary>
    string GetSummary();
}

/// <summary>Takes the analysis at its word.</summary>
public sealed class MovesB : MovesBase
{
    public override bool TakesPredictions => true;

    public override List<int> GetWeights() => Predict();
}

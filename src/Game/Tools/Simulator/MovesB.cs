/// <summary>Takes the analysis at its word.</summary>
public sealed class MovesB : MovesBase
{
    public override List<int> GetWeights() => Predict();
}

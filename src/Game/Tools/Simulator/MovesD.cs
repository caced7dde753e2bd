/// <summary>Takes the analysis at its word.</summary>
public sealed class MovesD : MovesBase
{
    public override List<int> GetWeights() => Predict();
}

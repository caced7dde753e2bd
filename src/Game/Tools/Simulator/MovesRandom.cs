/// <summary>A player who takes any move. Each question gets another answer.</summary>
public sealed class MovesRandom : MovesBase
{
    public override List<int> GetWeights()
    {
        _weights = [.. Enumerable.Range(0, _moves.Count)];
        CoreRackUtilityLibrary.Shuffle(_weights);
        return _weights;
    }
}

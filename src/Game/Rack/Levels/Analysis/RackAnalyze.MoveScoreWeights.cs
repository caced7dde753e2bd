namespace CoreRack;

public sealed partial class RackAnalyze
{
    /// <summary>What each thing that a move does is worth.</summary>
    public sealed class MoveScoreWeights
    {
        public MoveScoreWeights(AnalyzeRackType rackType) => throw new NotImplementedException();
    }
}

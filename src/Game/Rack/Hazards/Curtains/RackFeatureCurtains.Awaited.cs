namespace CoreRack;

public class RackFeatureCurtains(RackDef rackDef) : AwaitedFeature(rackDef, "curtains")
{
    /// <summary>The first one is there for curtains that name no other.</summary>
    public List<RackDefCurtain> CurtainInfo { get; } = [];

    public int FrostCount => throw new NotImplementedException();

    /// <summary>What may be behind a curtain: each piece with its weight and how often it may come, 0 for always.</summary>
    public sealed class RackDefCurtain
    {
        public int[] Colors = [];
        public string[] Pieces = [];
        public int[] Weights = [];
        public int[] MaxValues = [];
        public int Chance;
    }
}

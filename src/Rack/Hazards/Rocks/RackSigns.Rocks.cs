namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A rock was hit: which of its layers, and what flies off such rocks if their look knows nothing better.</summary>
    public event Action<RackPieceRock, int, RackParticle.PoolType>? RockHit;
    public void RaiseRockHit(RackPieceRock rock, int layer, RackParticle.PoolType usual) => RockHit.Tell(rock, layer, usual);
}

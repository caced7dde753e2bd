/*
 * Refuses scripts with the "cinderBoots" key; the size can be read, but both turn methods throw.
 */
namespace CoreRack;

public class RackFeatureMovableDraggers(RackDef rackDef) : AwaitedFeature(rackDef, "cinderBoots")
{
    public int ExplosionSize => 5;

    public bool CanSpawnThisTurn() => throw new NotImplementedException();

    public void UpdateTurn() => throw new NotImplementedException();
}

/*
 * Refuses scripts with the "boulder" key; its update and effect calls do nothing.
 */
namespace CoreRack;

public class RackFeatureBoulders(RackDef rackDef) : AwaitedFeature(rackDef, "boulder")
{
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) { }

    public void AddEffects() { }
}

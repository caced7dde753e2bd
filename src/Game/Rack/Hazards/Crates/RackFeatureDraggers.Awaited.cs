/*
 * Refuses scripts with any of three crate keys, and refuses AddDragger too.
 */
namespace CoreRack;

public class RackFeatureDraggers(RackDef rackDef) : AwaitedFeature(rackDef, "crates", "crate", "scrates")
{
    public void AddDragger(Vector2 coord, int count, bool isSuper) => Refuse();
}

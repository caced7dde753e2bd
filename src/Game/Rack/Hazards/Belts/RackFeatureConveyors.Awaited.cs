/*
 * Refuses scripts with the "conveyor" key and reports no cell as on a path.
 */
namespace CoreRack;

public class RackFeatureConveyors(RackDef rackDef) : AwaitedFeature(rackDef, "conveyor")
{
    public bool OnConveyorPath(Vector2 coord) => false;
}

/*
 * Refuses scripts with "frogs_max" or "frogs", and AddFrog too; a frog from a curtain is left
 * unchanged.
 */
namespace CoreRack;

public class RackFeatureFrogs(RackDef rackDef) : AwaitedFeature(rackDef, "frogs_max", "frogs")
{
    public void AddFrog(Vector2 coord, int spawnerId) => Refuse();
    public void InitFrogFromCurtain(RackPieceFrog frog) { }
    public bool isEnableCurrently => false;
}

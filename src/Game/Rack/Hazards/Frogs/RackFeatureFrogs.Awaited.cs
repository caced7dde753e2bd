namespace CoreRack;

public class RackFeatureFrogs(RackDef rackDef) : AwaitedFeature(rackDef, "frogs_max", "frogs")
{
    public void AddFrog(Vector2 coord, int spawnerId) => Refuse();
    public bool isEnableCurrently => false;
}

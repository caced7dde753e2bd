/*
 * Refuses scripts with the "bugs_chance" key, and refuses a bug added by hand; the other calls do
 * nothing.
 */
namespace CoreRack;

public class RackFeatureJitterbugs(RackDef rackDef) : AwaitedFeature(rackDef, "bugs_chance")
{
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) { }

    public void AddJitterbug(Vector2 coord) => Refuse();
    public void PopulateRack() { }
    public void KillBug(Vector2 coord) { }
}

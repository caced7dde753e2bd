/*
 * Refuses scripts with the "spawner" key and otherwise answers as a rack with no spawners, so
 * StartFruitDrop drops nothing.
 */
namespace CoreRack;

public class RackFeatureSpawners(RackDef rackDef) : AwaitedFeature(rackDef, "spawner")
{
    public List<Vector2> GetSpawnerLocations() => [];
    public bool DoesCoordHaveSpawner(Vector2 coord) => false;
    public RackPiece? GetCurrentPieceForSpawner(Vector2 coord) => null;
    public void StartFruitDrop(Vector2 position, Fruit fruit) { }
}

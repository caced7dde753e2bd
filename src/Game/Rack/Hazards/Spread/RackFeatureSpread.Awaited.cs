namespace CoreRack;

public class RackFeatureSpread(RackDef rackDef) : AwaitedFeature(rackDef, "spread")
{
    public bool ShouldSpread(Vector2 trigger, List<Vector2> coords) => false;
    public List<Vector2> GetVisibleSpreadTileCoordsList() => [];
    public System.Collections.IEnumerator AddTileToSpread(RackTile tile, RackCell cell) => throw new NotImplementedException();
}

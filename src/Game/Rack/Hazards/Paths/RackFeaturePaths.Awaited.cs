namespace CoreRack;

public class RackFeaturePaths(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public List<Pair<RackPiecePath?, RackPiecePath?>?>? StartToEndMappingBins;
    public List<Vector2>? CurrentPath;
    public List<Vector2>? ShortestPath;
    public float LastPathCalulationTime;

    public void RegisterPathPiece(RackPiecePath piece) { }
    public bool ShouldUpdatePaths => true;
}

public class NeighborBoostManager : Component
{
    public static NeighborBoostManager? Instance => null;

    public BoostInfo? PendingBoost => null;

    public string? ConsumeBoost() => throw new NotImplementedException();

    public string DebugAwardNeighborBoost(string id) => throw new NotImplementedException();

    public class BoostInfo;
}

public static class NeighborBoost
{
    public static void Setup(RackPiece piece, NeighborBoostManager.BoostInfo boost) => throw new NotImplementedException();
}

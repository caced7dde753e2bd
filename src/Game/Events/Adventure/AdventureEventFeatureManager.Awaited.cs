public static class AdventureEventFeatureManager
{
    public static bool IsAdventureLevel(ProtoArcadeLevel? level) => false;
}

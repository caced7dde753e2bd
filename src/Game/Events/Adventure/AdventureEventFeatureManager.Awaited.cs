public class AdventureEventFeatureManager
{
    public static AdventureEventFeatureManager? Instance => null;
    public bool IsFullFeatureEligible => false;
    public static bool IsAdventureLevel(ProtoArcadeLevel? level) => IsAdventureLevel(level?.name);
    public static bool IsAdventureLevel(string? levelName) => int.TryParse(levelName, out var number) && number is >= 40001 and <= 50000;
}

public class EndOfContentFeatureManager
{
    public static EndOfContentFeatureManager? Instance => null;
    public static bool IsExperimentEnabled => false;
    public ProtoArcadeLevel? CurrentLevel => null;
    public string? GetCurrentBoxId() => null;
    public string? GetEOCBoxBundle(string? box) => null;
    public List<string> getBoxesBundleNames() => [];
    public static bool IsWithinEligibleRangeFromEoc() => false;
}

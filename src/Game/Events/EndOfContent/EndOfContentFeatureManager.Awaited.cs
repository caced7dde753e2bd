public class EndOfContentFeatureManager
{
    public static EndOfContentFeatureManager? Instance => null;
    public string? GetCurrentBoxId() => null;
    public string? GetEOCBoxBundle(string box) => null;
    public static bool IsEOCLevel(int levelNumber) => false;
}

/// <summary>
/// Answers as if there were no album: no instance, a closed level lock and empty lists.
/// </summary>
public class CollectionsManager
{
    public static CollectionsManager? Instance => null;
    public static bool HasPassedLevelLock => false;
    public List<string> GetPaintingBundles(bool currentOnly) => [];
    public List<string> GetThemesBundles(bool currentOnly) => [];
    public List<string> GetChocolateBoxesBundles() => [];
}

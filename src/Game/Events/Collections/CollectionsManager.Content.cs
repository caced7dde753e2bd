/// <summary>What of the album's pictures comes later than the program.</summary>
public sealed partial class CollectionsManager
{
    /// <param name="currentOnly">Only that of the painting whose pieces he collects, and of the one that he is looking at.</param>
    public List<string> GetPaintingBundles(bool currentOnly)
    {
        var (whole, isLastShown) =
            DailyBonusManagerV3.Instance.OrNull() is { } doorstep ? (doorstep.PaintingNumber, doorstep.LoadPreviousPainting) : (-1, false);
        return BundlesOf(Paintings, number => number <= whole && (!currentOnly || number == whole || isLastShown && number == whole - 1));
    }

    public List<string> GetThemesBundles(bool currentOnly) => BundlesOf(Themes, static _ => true);

    public List<string> GetChocolateBoxesBundles() => BundlesOf(Boxes, static _ => true);

    private static List<string> BundlesOf(string collection, Func<int, bool> isWanted) =>
        [.. All(collection)
            .Where((_, number) => isWanted(number))
            .Select(static thing => thing.DLCScopeName)
            .Prepend(ListOf(collection)?.BaseUIBundleName)
            .OfType<string>()
            .Where(static name => name != "")];
}

using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;

/// <summary>What of the album's pictures comes later than the program.</summary>
public sealed partial class CollectionsManager
{
    private static bool IsDLCReady =>
        ModeDialogs.HasPictures<CollectionsDLCSystem>()
            && HasItems<PaintingItemDLCSystem>() && HasItems<BattlePassThemesDLCSystem>() && HasItems<ChocolateBoxCollectionsDLCSystem>();

    /// <summary>From the menu: once all that it shows is here.</summary>
    public static void OpenWithPictures(string collection)
    {
        if (IsDLCReady || Instance.OrNull() is not { } album) Open(collection);
        else ModeDialogs.WithContent(album,
            DlcGameStateFactory.BuildCollectionDlcGameState(album.GetThemesBundles(false), album.GetPaintingBundles(false), album.GetChocolateBoxesBundles()),
            () => Open(collection));
    }

    /// <param name="currentOnly">Only that of the painting whose pieces he collects, and of the one that he is looking at.</param>
    public List<string> GetPaintingBundles(bool currentOnly)
    {
        var (whole, isLastShown) =
            DailyBonusManagerV3.Instance.OrNull() is { } doorstep ? (doorstep.PaintingNumber, doorstep.LoadPreviousPainting) : (-1, false);
        return BundlesOf(Paintings, number => number <= whole && (!currentOnly || number == whole || isLastShown && number == whole - 1));
    }

    public List<string> GetThemesBundles(bool currentOnly) => BundlesOf(Themes, static _ => true);

    public List<string> GetChocolateBoxesBundles() => BundlesOf(Boxes, static _ => true);

    private static bool HasItems<T>() where T : BaseItemsDLCSystem =>
        DLCCoordinatorBase.Instance.OrNull()?.GetGameDLCSystem(typeof(T)) is not T items || items.IsDLCLoaded(false);

    private static List<string> BundlesOf(string collection, Func<int, bool> isWanted) =>
        [.. All(collection)
            .Where((_, number) => isWanted(number))
            .Select(static thing => thing.DLCScopeName)
            .Prepend(ListOf(collection)?.BaseUIBundleName)
            .OfType<string>()
            .Where(static name => name != "")];
}

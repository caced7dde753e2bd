using System.Globalization;

/// <summary>
/// The album: paintings from the doorstep, Mirabelle's boxes, and what the board can wear. Each feature keeps what it has given; the album asks them, and
/// keeps only what the player has seen of it.
/// </summary>
public sealed partial class CollectionsManager : Manager<CollectionsManager>, IUserBlobCallbacks2
{
    public const string Paintings = "paintings";
    public const string Boxes = "boxes";
    public const string Themes = "themes";
    public const string Posters = "posters";

    private const string BLOB_KEY_LAST_SEEN_COUNTS = "lsc";
    private const string LEVEL_LOCK_SETTING = "collection_level_lock";

    private readonly Dictionary<string, int> LastSeenCounts = [];

    public static int GetLevelLock => JXProtoDatabase.GetSetting(LEVEL_LOCK_SETTING);

    /// <summary>Whoever has won that level has an album.</summary>
    public static bool HasPassedLevelLock =>
        GameProgressManager.Instance.OrNull()?.IsLevelComplete(GetLevelLock.ToString(CultureInfo.InvariantCulture)) == true;

    /// <summary>There is something in it that he hasn't seen.</summary>
    public bool IsAnyCollectionDirty => IsCollectionDirty(Paintings) || IsCollectionDirty(Boxes) || IsCollectionDirty(Themes);

    /// <summary>Null when it is open already.</summary>
    public static Answer? Open(string collection) => Dialogs.OpenOnce(new CollectionsMainViewModel(collection));

    /// <summary>All that there is of a kind, in the order of the album.</summary>
    public static IReadOnlyList<CollectionMech_Individual_Instance> All(string collection) => ListOf(collection)?.Instances ?? [];

    /// <summary>What the player has of it, in the order in which it lies there.</summary>
    public List<Collections_CellWrapper> GetCollected(string collection) => collection switch
    {
        Paintings =>
            [.. All(Paintings)
                .Take(DailyBonusManagerV3.Instance.OrNull()?.PaintingNumber ?? 0)
                .Select(static painting => new Collections_CellWrapper(painting.ThumbnailImagePath, painting.ThumbnailImagePath))],
        Boxes => EndOfContentFeatureManager.Instance.OrNull() is { } recipes
            ? [.. EOCBoxManager.Boxes.Where(recipes.BoxManager.IsComplete).Select(static box => new Collections_CellWrapper(box.Id, box.Id))] : [],
        Themes => GameRewardManager.Instance.OrNull()?.GetInLevelThemeWrappers() ?? [],
        _ => [],
    };

    public bool IsCollectionDirty(string collection) => GetCollected(collection).Count > SeenOf(collection);

    /// <summary>He looks at them now. Answers how many he knew already.</summary>
    public int UpdateLastSeenCount(string collection)
    {
        var (known, now) = (SeenOf(collection), GetCollected(collection).Count);
        if (known == now) return known;
        LastSeenCounts[collection] = now;
        JXGameManager.RequestSaveUserBlob();
        return known;
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var seen = new BlobSaveDictionary();
        foreach (var (collection, count) in LastSeenCounts) seen.Add(collection, count);
        return new() { { BLOB_KEY_LAST_SEEN_COUNTS, seen } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        LastSeenCounts.Clear();
        if (data.GetValueOrDefault(BLOB_KEY_LAST_SEEN_COUNTS) is not JsonMap seen) return;
        foreach (var collection in seen.Keys) LastSeenCounts[collection] = OrvaneUtil.GetOrDefault(seen, collection, 0);
    }

    /// <summary>Everybody knows the everyday clothes.</summary>
    private int SeenOf(string collection) => LastSeenCounts.GetValueOrDefault(collection, collection == Themes ? 1 : 0);

    private static CollectionMech_ItemInstanceListData? ListOf(string collection) =>
        JXProtoDatabase.GetDataByTypeAndId<CollectionMech_ItemInstanceListData>(collection);
}

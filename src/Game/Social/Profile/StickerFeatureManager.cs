/// <summary>Stickers that can only be earned. They lie beside the others where the player chooses his picture.</summary>
public sealed class StickerFeatureManager : Manager<StickerFeatureManager>, IUserBlobCallbacks2
{
    private const string kSTICKERS_OWNED_BLOB_KEY = "OwnedStickers";
    private const string kEXPERIMENT_ENABLED_SETTING = "sticker_rewards_enabled";

    private static readonly string[] _stickersOfAll =
        [
            "sticker-bee",
            "sticker-boot",
            "sticker-cake",
            "sticker-daisy",
            "sticker-jam",
            "sticker-kite",
            "sticker-mushroom",
            "sticker-pencil",
            "sticker-teapot",
            "sticker-umbrella",
            "sticker-star",
            "sticker-bird"
        ];

    private readonly List<string> _playerOwnedStickers = [];

    public bool IsExperimentEnabled => JXProtoDatabase.GetSetting(kEXPERIMENT_ENABLED_SETTING);

    /// <summary>Those that anybody may wear, and those that the player has earned.</summary>
    public static IEnumerable<string> AllOfPlayer =>
        Instance.OrNull() is { IsExperimentEnabled: true } own ? _stickersOfAll.Concat(own._playerOwnedStickers) : _stickersOfAll;

    /// <summary>In the order in which he got them.</summary>
    public IReadOnlyList<string> GetPlayerStickerIDS() => _playerOwnedStickers;

    public static string? GetActiveSticker() => BlobSummaryManager.GetActivePlayer()?.StickerPicture;

    /// <summary>What a neighbour whom the computer plays wears at a level: no two the same, and others at the next.</summary>
    public static string? GetNPCSticker(int level, int neighbour) =>
        Instance.OrNull() is { IsExperimentEnabled: true }
            ? _stickersOfAll[(new Random(level).Next(_stickersOfAll.Length) + neighbour) % _stickersOfAll.Length]
            : null;

    public void GrantProfileSticker(string sticker)
    {
        if (!_playerOwnedStickers.Contains(sticker)) _playerOwnedStickers.Add(sticker);
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>He wears it from now on; "" for none.</summary>
    public static void ChangeActiveSticker(string sticker) => SocialManager.ChoosePicture(GameFacebookWrapper.PictureURL ?? "", sticker);

    /// <summary>Whoever wears it goes on wearing it.</summary>
    public void RemoveProfileSticker(string sticker)
    {
        if (_playerOwnedStickers.Remove(sticker)) JXGameManager.RequestSaveUserBlob();
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary();
        if (_playerOwnedStickers.Count == 0) return section;
        var owned = new BlobSaveList();
        foreach (var sticker in _playerOwnedStickers) owned.Add(sticker);
        section.Add(kSTICKERS_OWNED_BLOB_KEY, owned);
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _playerOwnedStickers.Clear();
        _playerOwnedStickers.AddRange((data.GetValueOrDefault(kSTICKERS_OWNED_BLOB_KEY) as JsonList ?? []).OfType<string>());
    }
}

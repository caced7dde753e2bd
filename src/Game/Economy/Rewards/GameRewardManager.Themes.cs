/// <summary>What the board wears, and the stickers of the seasons.</summary>
public partial class GameRewardManager
{
    /// <summary>What everybody has.</summary>
    public const string DefaultTheme = "Theme_HUD_S00";

    private const string CURR_INLEVEL_THEME = "CurrTheme";

    private readonly SeasonThings _themes = new("ThemeKey", "TimedThemeKey");
    private readonly SeasonThings _seasonStickers = new("StickerKey", "TimedStickerKey");

    /// <summary>The chosen one; null for the default.</summary>
    public string? CurrInLevelTheme { get; private set; }

    /// <summary>What the board looks like; null in its everyday clothes.</summary>
    public ProtoBattlePassCustomRewardsInfo? ThemeOfBoard => CurrInLevelTheme is { } theme && !IsLockedTheme(theme) ? Known(theme) : null;

    public bool IsLockedTheme(string theme) => theme != DefaultTheme && !_themes.All.Contains(theme);

    /// <summary>Clothes for the board, or a sticker, that an earlier season has left to him.</summary>
    public bool HasSeasonThing(GameReward reward) =>
        reward.RewardType == GameRewardType.Theme ? !IsLockedTheme(reward.Extra ?? "") : _seasonStickers.All.Contains(reward.Extra ?? "");

    /// <summary>False for one that isn't his.</summary>
    public bool SetCurrInLevelTheme(string theme)
    {
        if (IsLockedTheme(theme)) return false;
        CurrInLevelTheme = theme == DefaultTheme ? null : theme;
        JXGameManager.SaveUserBlobImmediate(true);
        return true;
    }

    /// <param name="until">0 for good, or else the season's end in server time.</param>
    public void AddNewInLevelTheme(string theme, long until = 0)
    {
        _themes.Add(theme, until);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>He wears it from now on.</summary>
    /// <param name="reward">A sticker.</param>
    /// <param name="until">0 for good, or else the season's end in server time.</param>
    public void AddBattlePassCustomSticker(GameReward reward, long until = 0)
    {
        if (reward.Extra is not { Length: > 0 } sticker) return;
        JXGameManager.SaveTogether(() =>
        {
            _seasonStickers.Add(sticker, until);
            if (GrantRewardImmediate(reward)) StickerFeatureManager.ChangeActiveSticker(sticker);
        });
    }

    /// <summary>The season is over: what was only lent goes with it.</summary>
    /// <param name="evenEarly">Also when its time isn't over yet.</param>
    public void TakeBackSeasonThings(bool evenEarly = false)
    {
        if (_themes.TakeBack(evenEarly) is { } theme)
        {
            if (theme == CurrInLevelTheme) CurrInLevelTheme = null;
            JXGameManager.RequestSaveUserBlob();
        }

        if (_seasonStickers.TakeBack(evenEarly) is not { } sticker) return;
        StickerFeatureManager.Instance.OrNull()?.RemoveProfileSticker(sticker);
        if (StickerFeatureManager.GetActiveSticker() == sticker) StickerFeatureManager.ChangeActiveSticker(_seasonStickers.All.LastOrDefault(""));
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>What he can choose from.</summary>
    public List<Collections_CellWrapper> GetInLevelThemeWrappers() =>
        [
            new(DefaultTheme, ""),
            .. _themes.All.Where(static theme => Known(theme) != null)
                .Select(static theme => new Collections_CellWrapper(theme, Known(theme)!.themeHudIcon ?? ""))
        ];

    private static ProtoBattlePassCustomRewardsInfo? Known(string? theme) =>
        theme == null ? null : JXProtoDatabase.GetDataByTypeAndId<ProtoBattlePassCustomRewardsInfo>(theme);

    private void SaveThemes(BlobSaveDictionary section)
    {
        _themes.Save(section);
        _seasonStickers.Save(section);
        section.Add(CURR_INLEVEL_THEME, CurrInLevelTheme);
    }

    private void RestoreThemes(JsonMap section)
    {
        _themes.Restore(section);
        _seasonStickers.Restore(section);
        CurrInLevelTheme = OrvaneUtil.GetOrDefault(section, CURR_INLEVEL_THEME, (string?)null);
    }

    private void TakeBackWhatIsOver() => TakeBackSeasonThings();
}

using System.Globalization;

/// <summary>
/// Some levels ahead stands a gift box with gold. Who gets there in time has it; the next one stands there on another day, and holds a little more.
/// </summary>
public sealed class ProgressiveRewardsManager : Manager<ProgressiveRewardsManager>, IUserBlobCallbacks2, IEventAtHome
{
    private static readonly TimeSpan _longAway = TimeSpan.FromDays(7);

    private List<ProgressiveReward> _gifts = [];

    /// <summary>They begin for who reaches a certain level, or comes back after a while.</summary>
    private bool _isActivated;

    private bool _isFirst = true;

    /// <summary>The one that waits now.</summary>
    public ProgressiveReward? GetCurrentValidReward() => _gifts is [.., { IsValid: true } last] ? last : null;

    /// <summary>The player has got there.</summary>
    public bool IsHere => GetCurrentValidReward() is { } gift && LastLevel >= gift.LevelRequirement;

    public bool IsOnLastReward => GetNextProtoReward() == null;

    public int GetNextRewardNumReward() => GetNextProtoReward()?.GetNumReward() ?? 0;

    bool IEventAtHome.IsAtHome => GetCurrentValidReward() != null;
    bool IEventAtHome.IsEvent => false;
    string IEventAtHome.Icon => "gift";
    string IEventAtHome.TitleKey => "ProgressiveReward_Header";
    long IEventAtHome.EndTimestamp => GetCurrentValidReward()?.ExpireTime ?? 0;
    bool IEventAtHome.IsNew => false;
    bool IEventAtHome.HasGift => IsHere;

    private static int LastLevel => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0;

    private static int LastOfAll => EndContentManager.Instance.OrNull()?.MaxLevelPossible ?? int.MaxValue;

    private static int LevelLock => JXQRuntime.GetOrDefault("level_lock_progressiveReward", 7);

    void IEventAtHome.CountView() => StatManager.TrackCount("ui_nav", "map", "progressive_giftbox_hud", "view", 1);

    void IEventAtHome.OpenFromHome()
    {
        StatManager.TrackCount("ui_nav", "map", "progressive_giftbox_hud", "click", 1);
        OpenFromHome();
    }

    public void OpenFromHome()
    {
        if (_isFirst) JXGameManager.RequestSaveUserBlob();
        _isFirst = false; // whoever has looked needn't be told
        if (IsHere) Dialogs.OpenOnce(new ProgressiveRewardReceivedDialog(this, GetCurrentValidReward()));
        else if (GetCurrentValidReward() is { } gift) Dialogs.OpenOnce(new ProgressiveRewardUpcomingDialog(gift));
    }

    public IReadOnlyList<GameReward> GrantCurrentReward() => Grant(GetCurrentValidReward());

    /// <summary>The gold is his, and the box is open, in one save. Who stood before it in time has it, however long he looks.</summary>
    public IReadOnlyList<GameReward> Grant(ProgressiveReward? gift)
    {
        if (gift is not { IsGranted: false } || !_gifts.Contains(gift) || LastLevel < gift.LevelRequirement) return [];
        JXGameManager.SaveTogether(() =>
        {
            gift.MarkAsGranted();
            JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(),
                gift.Reward.GetNumReward(),
                StatManager.econReasonField("game_grant", "progressive_reward", $"{_gifts.Count}", "0", ""));
        });
        return GoldOf(gift);
    }

    public static IReadOnlyList<GameReward> GoldOf(ProgressiveReward gift) =>
        GameReward.Create("Reward_Inv_Gold", gift.Reward.GetNumReward()) is { } gold ? [gold] : [];

    /// <summary>
    /// What must be so for another box to come, by its name. None comes on the day on which the last one was opened or has gone, nor beyond the last level.
    /// </summary>
    public IReadOnlyDictionary<string, bool> GetProgressiveRewardsChecks() => new Dictionary<string, bool>
    {
        ["pass_experiment_check"] = (string?)JXProtoDatabase.GetSetting("progressive_reward_variant") != "0",
        ["feature_is_activated"] = _isActivated,
        ["level_unlocked"] = LastLevel >= LevelLock,
        ["gift_not_expire_today"] =
            _gifts is not [.., { } last] || last.ExpireTime / JXTime.SECONDS_IN_A_DAY != JXTime.CurrentServerTimeWithOffset / JXTime.SECONDS_IN_A_DAY,
        ["gift_currently_not_active"] = GetCurrentValidReward() == null,
        ["has_not_completed_all_reward"] = GetNextProtoReward() != null,
        ["current_level_is_not_last_level"] = LastLevel < LastOfAll,
    };

    public void GenerateNewProgressiveRewardsIfEligible()
    {
        GetCurrentValidReward()?.StepBackWithTheClock();
        if (JXTime.CurrentServerTime < 1 || GetProgressiveRewardsChecks().Values.Contains(false) || GetNextProtoReward() is not { } record) return;
        _gifts.Add(
            new(record, JXTime.CurrentServerTimeWithOffset + record.GetCountDownTime(), Math.Min(LastLevel + record.GetLevelRequirement(), LastOfAll)));
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var gifts = new BlobSaveList();
        foreach (var gift in _gifts) gifts.Add(gift.ToBlobSaveDictionary());
        return new() { { "progressive_rewards", gifts }, { "feature_activated", _isActivated }, { "first_time_unlock", _isFirst } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _gifts = [.. (OrvaneUtil.GetList<JsonMap>(data, "progressive_rewards") ?? []).Select(ProgressiveReward.From).OfType<ProgressiveReward>()];
        _isActivated = OrvaneUtil.GetOrDefault(data, "feature_activated", false);
        _isFirst = OrvaneUtil.GetOrDefault(data, "first_time_unlock", true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        EventsAtHome.Add(this);
        GameNotifications.OnRoomScenesLoadCompletePost += OnRoomStands;
        GameNotifications.LevelUnlocked += OnLevelUnlocked;
    }

    protected override void OnDestroyed()
    {
        EventsAtHome.Remove(this);
        GameNotifications.OnRoomScenesLoadCompletePost -= OnRoomStands;
        GameNotifications.LevelUnlocked -= OnLevelUnlocked;
    }

    private ProtoProgressiveRewards? GetNextProtoReward() =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoProgressiveRewards>(FormattableString.Invariant($"prw_{_gifts.Count + 1:D3}"));

    private void OnLevelUnlocked(string level)
    {
        if (level == LevelLock.ToString(CultureInfo.InvariantCulture)) _isActivated = true;
    }

    private void OnRoomStands()
    {
        _isActivated |= JXGameManager.TimeSinceLastPlayed > _longAway;
        GenerateNewProgressiveRewardsIfEligible();
        if (IsHere) ByItself.Offer($"gift_here_{_gifts.Count}", OpenFromHome, () => IsHere);
        else if (_isFirst && GetCurrentValidReward() != null) ByItself.Offer("gift_ahead", OpenFromHome, () => _isFirst && GetCurrentValidReward() != null);
    }
}

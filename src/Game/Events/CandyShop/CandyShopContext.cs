using System.Globalization;

/// <summary>
/// The player's sweets, and what is left of the stall's goods. A purchase takes the sweets and the goods and hands them over in one save.
/// </summary>
public sealed partial class CandyShopContext : GiftEventContext
{
    private const string CandyKey = "candyWalletCount";
    private const string TimedKey = "timedRewardStartTimeStamp";
    private const string StockKey = "ItemInventoryDict";
    private const string LessonKey = "HasSeenDialogFtue";
    private const string BoughtKey = "HasPurchasedFtueReward";
    private const string SeenKey = "DailyCandyShopSeenTimeStamp";
    private const string CANDYSHOP_REWARD_VARIANT = "candy_shop_override_rewardset_variant";
    private const int MostRewards = 4;

    /// <summary>What was bought of; all else is there as its record says.</summary>
    private readonly Dictionary<string, int> _itemInventoryDict = [];

    /// <summary>From here on the goods that are only for a while are packed; 0 before the player has seen them.</summary>
    private long _timedRewardStartTimeStamp;

    /// <summary>The day on which he was here last; empty before the first time.</summary>
    private string _dailyCandyShopSeenTimeStamp = "";

    /// <summary>For dialogs that are opened by nobody's event.</summary>
    public static CandyShopContext Example =>
        new() { EventInstanceScheduler = BaseEvent_SchedulerData.Load("CandyShopInstanceScheduler"), CurrentEventId = "CandyShop001" };

    protected override IEnumerable<string> Lasting => [.. base.Lasting, LessonKey, BoughtKey];

    public int CandyWalletCount { get; private set; }

    /// <summary>What the last win has brought.</summary>
    public int CandyWonCached { get; private set; }

    /// <summary>How the stall works was explained to its end.</summary>
    public bool HasSeenDialogFtue { get; private set; }

    /// <summary>Ever.</summary>
    public bool HasPurchasedFtueReward { get; private set; }

    public CandyShop_TimerWatchToEarn? TimerWatchToEarn => WatchToEarn as CandyShop_TimerWatchToEarn;
    public CandyShop_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as CandyShop_ScoreData;

    /// <summary>In the order of their records, which have no gap. What makes no sense is left out.</summary>
    public IReadOnlyList<RewardCard> GetAllRewards()
    {
        if (JXProtoDatabase.GetDataByType<ProtoCandyShopRewardSet>(true) is not { } records) return [];
        var variant = ((string)JXProtoDatabase.GetSetting(CANDYSHOP_REWARD_VARIANT)).Trim();
        return [.. Enumerable.Range(0, records.Count)
            .Select(i => records.GetValueOrDefault($"Card_{i.ToString(CultureInfo.InvariantCulture)}{variant}"))
            .OfType<ProtoCandyShopRewardSet>()
            .Select(GetCandyShopRewardCards)
            .OfType<RewardCard>()];
    }

    /// <summary>He was here before, but not today.</summary>
    public bool IsNewDay => _dailyCandyShopSeenTimeStamp != "" && _dailyCandyShopSeenTimeStamp != Today;

    private static string Today => (Now / Day).ToString(CultureInfo.InvariantCulture);
    private static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    public int LeftOf(RewardCard card) => _itemInventoryDict.GetValueOrDefault(card.Id, card.Inventory);

    /// <summary>Until it is packed away.</summary>
    public long SecondsLeftOf(RewardCard card) =>
        Math.Max(0, Math.Min(EndTimestamp, (_timedRewardStartTimeStamp == 0 ? Now : _timedRewardStartTimeStamp) + card.TimeDuration) - Now);

    public RewardState StateOf(RewardCard card) => LeftOf(card) switch
    {
        0 => RewardState.SoldOut,
        < 0 => RewardState.NotAvailable,
        _ => card.IsTimed && SecondsLeftOf(card) == 0 ? RewardState.NotAvailable : RewardState.Available,
    };

    public bool CanBuy(RewardCard card) => CandyWalletCount >= card.CandyRequired && StateOf(card) == RewardState.Available;

    public int GetRedeemableRewards() => GetAllRewards().Count(CanBuy);

    /// <summary>He could buy something like this now.</summary>
    public bool CanBuyAny(GameRewardType type) => GetAllRewards().Any(card => CanBuy(card) && card.Rewards.Any(reward => reward.RewardType == type));

    /// <summary>What a win with this try brings.</summary>
    /// <param name="attempt">From 1.</param>
    public int GetCandyToWinByAttempt(int attempt) => EventLevels.AmountForTry(ScoreData?.candyRewardAmount, attempt);

    /// <summary>Whoever has never been here finds some sweets in his jar, enough to learn what they are for.</summary>
    protected override void BeginAnew()
    {
        CandyWalletCount = HasPurchasedFtueReward || HasSeenDialogFtue ? 0 : ScoreData?.candyCount ?? 0;
        (_timedRewardStartTimeStamp, _dailyCandyShopSeenTimeStamp, CandyWonCached) = (0, "", 0);
        _itemInventoryDict.Clear();
        TimerWatchToEarn.OrNull()?.ResetWatchToEarnTimer();
    }

    public void OnCandyAdded(int amount)
    {
        CandyWonCached = amount;
        CandyWalletCount += amount;
        JXGameManager.SaveUserBlobImmediate(true);
        StatManager.TrackCount("game_stats", "candybite_wallet", "after_candy_added", "", "", "", CandyWalletCount);
        CandyShopEventManager.RaiseEventItemAmountAdded(CandyWalletCount);
    }

    /// <summary>Whether the player has it now.</summary>
    public bool Buy(RewardCard card)
    {
        if (!CanBuy(card) || GameRewardManager.Instance.OrNull() is not { } rewards) return false;
        var isSold = false;
        JXGameManager.SaveTogether(() =>
        {
            if (!(isSold = card.Rewards.Count(rewards.GrantRewardImmediate) > 0)) return;
            _itemInventoryDict[card.Id] = LeftOf(card) - 1;
            CandyWalletCount -= card.CandyRequired;
            if (!HasPurchasedFtueReward) Track("ftue", "buy_reward", "", 1);
            HasPurchasedFtueReward = true;
            GameNotifications.RaiseEventCandySpent(card.CandyRequired);
        });
        if (!isSold)
        {
            StageLog.Warning($"Nothing of {card.Id} could be given, so it isn't sold.");
            return false;
        }

        StatManager.TrackCount("game_stats", "candybite_wallet", "reward_buy", "", "", "", $"{CandyWalletCount}", card.CandyRequired);
        StatManager.TrackCount(
            "dialog", "candyman_shop", "rewards", "buy", card.IsTimed ? "timed" : "untimed", card.Id, $"{CandyWalletCount}", card.CandyRequired);
        return true;
    }

    /// <summary>He looks at the goods: from now on time runs for those that are there only for a while.</summary>
    public void LookAtGoods()
    {
        _dailyCandyShopSeenTimeStamp = Today;
        if (_timedRewardStartTimeStamp == 0) _timedRewardStartTimeStamp = Now;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public void MarkSeenDialogFtue()
    {
        HasSeenDialogFtue = true;
        JXGameManager.SaveUserBlobImmediate(true);
        Track("ftue", "end", "", 1);
    }

    /// <summary>With nothing left to buy, the stall closes. One without any goods has only lost its records.</summary>
    public void CheckIfEventShouldExpire()
    {
        if (GetAllRewards() is not { Count: > 0 } cards || cards.Any(card => StateOf(card) == RewardState.Available)) return;
        if (manager.OrNull() is CandyShopEventManager stall) stall.Fire(EventTrigger.EndEvent);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>For who counts: what he could buy when he left, and what was gone.</summary>
    public void LogStats()
    {
        var cards = GetAllRewards();
        foreach (var isTimed in (bool[])[true, false])
        {
            var (kind, all) = (isTimed ? "timed" : "untimed", cards.Where(card => card.IsTimed == isTimed).ToArray());
            var eligible = all.Count(CanBuy);
            Track("rewards", kind, "eligible_to_buy", eligible);
            Track("rewards", kind, "not_eligible", all.Length - eligible);
            Track("rewards", kind, "no_inventory", all.Count(card => StateOf(card) == RewardState.SoldOut));
        }

        Track("rewards", "expired", "eligible_to_buy", cards.Count(card => StateOf(card) == RewardState.NotAvailable));
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(CandyKey, CandyWalletCount);
        data.Add(TimedKey, _timedRewardStartTimeStamp);
        data.AddObject(StockKey, _itemInventoryDict, true);
        data.Add(LessonKey, HasSeenDialogFtue);
        data.Add(BoughtKey, HasPurchasedFtueReward);
        data.Add(SeenKey, _dailyCandyShopSeenTimeStamp);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        CandyWalletCount = OrvaneUtil.GetCount(savedData, CandyKey);
        _timedRewardStartTimeStamp = OrvaneUtil.GetOrDefault(savedData, TimedKey, 0L);
        HasSeenDialogFtue = OrvaneUtil.GetOrDefault(savedData, LessonKey, false);
        HasPurchasedFtueReward = OrvaneUtil.GetOrDefault(savedData, BoughtKey, false);
        _dailyCandyShopSeenTimeStamp = OrvaneUtil.GetOrDefault(savedData, SeenKey, "") ?? "";
        _itemInventoryDict.Clear();
        if (savedData.GetValueOrDefault(StockKey) is not JsonMap left) return;
        foreach (var card in left.Keys) _itemInventoryDict[card] = OrvaneUtil.GetOrDefault(left, card, 0);
    }

    private static void Track(string phylum, string what, string family, int value) =>
        StatManager.TrackCount("dialog", "candyman_shop", phylum, what, family, $"{StatManager.GetMaxLevelReached()}", value);

    private static RewardCard? GetCandyShopRewardCards(ProtoCandyShopRewardSet record)
    {
        var (ids, amounts) = ((record.rewardId ?? "").Split(','), (record.amount ?? "").Split(','));
        if (ids.Length != amounts.Length || ids.Length > MostRewards)
        {
            StageLog.Warning($"The stall can't sell {record.id}: it has {ids.Length} rewards and {amounts.Length} amounts.");
            return null;
        }

        var rewards = ids.Zip(amounts, static (id, amount) => GameReward.Create(id, StringUtil.ParseInt(amount, 0), SourceType.CandyShop))
            .OfType<GameReward>()
            .ToList();
        return rewards.Count == 0 ? null : new(record.id, rewards, record.candyRequired, record.inventory, record.timedRewardDuration);
    }
}

using System.Globalization;

/// <summary>
/// How far the season's flower has grown. Jobs bring seeds, seeds let it grow leaf by leaf, and on each leaf hangs a gift, with the garden pass a second one.
/// A job is paid in the moment in which it is done: whatever is shown of it later only looks back.
/// </summary>
public sealed partial class BattlePassContext : GiftEventContext, IHasJobs
{
    private const string MILESTONE_POINT_BLOB_KEY = "mp";
    private const string CURRENT_MILESTONE_TIER_BLOB_KEY = "cmt";
    private const string BUCKET_BLOB_KEY = "bucket";
    private const string IS_PREMIUM_USER_BLOB_KEY = "ipu";
    private const string FREE_REWARD_GRANT_STATUS_BLOB_KEY = "frgs";
    private const string PREMIUM_REWARD_GRANT_STATUS_BLOB_KEY = "prgs";
    private const string LessonKey = "hsf";
    private const string OfferedKey = "lsppt";
    private const string SeenLeavesKey = "ltruns";
    private const string SeenPointsKey = "mplsp";

    private const string FirstBucket = "B0";

    /// <summary>The pass was bought when no season ran for the player: it is for the next one.</summary>
    private const string NextSeason = "next";

    private const int MostPasses = 4;

    private readonly HashSet<int> _freeRewardGrantStatus = [];
    private readonly HashSet<int> _premiumRewardGrantStatus = [];

    /// <summary>The seasons for which the player has the pass: the last one, and what a clock that was ahead has left beside it.</summary>
    private List<string> _passes = [];

    /// <summary>For dialogs that are opened by nobody's event.</summary>
    public static BattlePassContext Example
    {
        get
        {
            var season = new BattlePassContext
            {
                EventInstanceScheduler = BaseEvent_SchedulerData.Load("BattlePass_SchedulerData"),
                CurrentEventId = "BattlePass001"
            };
            season.BeginAnew();
            return season;
        }
    }

    protected override IEnumerable<string> Lasting => [.. base.Lasting, IS_PREMIUM_USER_BLOB_KEY];

    /// <summary>Seeds on the way to the next leaf.</summary>
    public int MilestonePoint { get; private set; }

    /// <summary>So many leaves have grown. The first is there from the beginning.</summary>
    public int CurrMilestoneTier { get; private set; }

    /// <summary>What the player has been shown already.</summary>
    public int SeenTier { get; private set; }
    public int SeenPoint { get; private set; }

    public bool HasSeenFTUE { get; private set; }

    /// <summary>When the pass was last offered without being asked for.</summary>
    public long LastSeenPurchasePopupTimestamp { get; private set; }

    /// <summary>Seasons are tuned by groups of players; a group stays as it is until the season ends.</summary>
    public string Bucket { get; private set; } = FirstBucket;

    public bool IsPremiumUser => CurrentEventId != "" && _passes.Contains(CurrentEventId);

    public bool AreAllMilestoneUnlocked => CurrMilestoneTier >= GetMaxTier();

    /// <summary>0 when there is none.</summary>
    public int SeedsToNextLeaf => AreAllMilestoneUnlocked ? 0 : Math.Max(0, (CurrentMiletone?.targetPoint ?? 0) - MilestonePoint);

    public BattlePass_UIData? UIData => CurrentEventInstance?.UIData as BattlePass_UIData;

    /// <summary>The garden pass shows what grows in this season.</summary>
    public string PassPicture => (UIData?.plant ?? "sunflower") + "-pass";

    /// <summary>Settings may give one season, and the clothes that it brings, other names.</summary>
    public string SeasonName => QLoc.T(
        "Dialogs", NameOverrideEnabled ? JXProtoDatabase.GetSetting("battlepass_master_season_name_override_key") : (UIData?.texts ?? "BattlePass") + "_Title");

    private static bool NameOverrideEnabled => JXProtoDatabase.GetSetting("battlepass_master_name_override_enabled");

    /// <summary>Also in the album, for as long as they are only lent.</summary>
    public string GetThemeName(string theme) => QLoc.T(
        "Dialogs",
        NameOverrideEnabled && TimedThemeEnabled && theme == UIData?.theme
            ? JXProtoDatabase.GetSetting("battlepass_master_theme_name_override_key")
            : theme + "_name");

    /// <summary>For who counts: the season, on which side of the flower the player is, and how far he has come.</summary>
    public string GetMilestoneForStats() => StatOfSeason($"_{(IsPremiumUser ? "Premium" : "Free")}_{CurrMilestoneTier}");

    private string Family => IsPremiumUser ? "premium" : "free";

    private static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    /// <summary>A new season: the flower is small again and explained anew, and only a pass that was bought for it holds.</summary>
    protected override void BeginAnew()
    {
        GameRewardManager.Instance.OrNull()?.TakeBackSeasonThings();
        (MilestonePoint, CurrMilestoneTier, SeenTier, SeenPoint, LastSeenPurchasePopupTimestamp, HasSeenFTUE) = (0, 1, 1, 0, 0, false);
        _freeRewardGrantStatus.Clear();
        _premiumRewardGrantStatus.Clear();
        Bucket = GetBucketString();
        BeginJobs();
    }

    /// <summary>Whoever calls it saves them with the reason for them.</summary>
    public void GrantMilestonePoints(int amount)
    {
        var before = CurrMilestoneTier;
        MilestonePoint += amount;
        while (!AreAllMilestoneUnlocked && CurrentMiletone?.targetPoint is > 0 and var target && MilestonePoint >= target) AdvanceMilestoneTier(target);
        if (AreAllMilestoneUnlocked) MilestonePoint = 0;
        if (CurrMilestoneTier > before)
            StatManager.TrackMilestone("battlepass_playerstats", StatOfSeason($"_{Bucket}_{(IsPremiumUser ? "Premium" : "Free")}_{CurrMilestoneTier}"));
    }

    /// <summary>How many leaves there were, and seeds on the way to the next one, before the last so many seeds.</summary>
    public (int Leaves, int Seeds) Before(int seeds)
    {
        var (leaves, left) = (CurrMilestoneTier, MilestonePoint - seeds);
        while (left < 0 && leaves > 1) left += GetMilestoneDataByTier(--leaves)?.targetPoint ?? 0;
        return (leaves, Math.Max(0, left));
    }

    /// <summary>Seeds for a clip.</summary>
    public void AddW2EEventItemAmount(int amount)
    {
        StatManager.TrackCount("battlepass", "milestone_points", "w2e", "", Family, Bucket, GetMilestoneForStats(), amount);
        GrantMilestonePoints(amount);
    }

    /// <summary>Paid for. It holds for one season, whenever the purchase arrives.</summary>
    public void MarkUserPremium()
    {
        AddPass(manager.OrNull() is { } kind && kind.GetState() is BattlePass_ActiveState && SecondsLeft > 0 ? CurrentEventId : NextSeason);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The player plays in a season: the pass that was bought before is for this one, unless he has it already.</summary>
    public void UseWaitingPass()
    {
        if (!IsPremiumUser && _passes.Remove(NextSeason)) AddPass(CurrentEventId);
    }

    private void AddPass(string season) => _passes = [.. _passes.Where(other => other != season).TakeLast(MostPasses - 1), season];

    /// <summary>The player has seen how much it has grown.</summary>
    public void MarkSeen()
    {
        (SeenTier, SeenPoint) = (CurrMilestoneTier, MilestonePoint);
        JXGameManager.RequestSaveUserBlob();
    }

    public void MarkSeenFTUE()
    {
        HasSeenFTUE = true;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public void MarkPassOffered()
    {
        LastSeenPurchasePopupTimestamp = Now;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(MILESTONE_POINT_BLOB_KEY, MilestonePoint);
        data.Add(CURRENT_MILESTONE_TIER_BLOB_KEY, CurrMilestoneTier);
        data.Add(BUCKET_BLOB_KEY, Bucket);
        data.Add(IS_PREMIUM_USER_BLOB_KEY, string.Join(',', _passes));
        data.Add(FREE_REWARD_GRANT_STATUS_BLOB_KEY, Save(_freeRewardGrantStatus));
        data.Add(PREMIUM_REWARD_GRANT_STATUS_BLOB_KEY, Save(_premiumRewardGrantStatus));
        data.Add(LessonKey, HasSeenFTUE);
        data.Add(OfferedKey, LastSeenPurchasePopupTimestamp);
        data.Add(SeenLeavesKey, SeenTier);
        data.Add(SeenPointsKey, SeenPoint);
        SaveJobs(data);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        MilestonePoint = OrvaneUtil.GetCount(savedData, MILESTONE_POINT_BLOB_KEY);
        CurrMilestoneTier = OrvaneUtil.GetCount(savedData, CURRENT_MILESTONE_TIER_BLOB_KEY);
        Bucket = OrvaneUtil.GetOrDefault(savedData, BUCKET_BLOB_KEY, FirstBucket) ?? FirstBucket;
        _passes = [.. (OrvaneUtil.GetOrDefault(savedData, IS_PREMIUM_USER_BLOB_KEY, "") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries)];
        Restore(_freeRewardGrantStatus, savedData, FREE_REWARD_GRANT_STATUS_BLOB_KEY);
        Restore(_premiumRewardGrantStatus, savedData, PREMIUM_REWARD_GRANT_STATUS_BLOB_KEY);
        HasSeenFTUE = OrvaneUtil.GetOrDefault(savedData, LessonKey, false);
        LastSeenPurchasePopupTimestamp = OrvaneUtil.GetOrDefault(savedData, OfferedKey, 0L);
        SeenTier = OrvaneUtil.GetCount(savedData, SeenLeavesKey);
        SeenPoint = OrvaneUtil.GetCount(savedData, SeenPointsKey);
        RestoreJobs(savedData);
    }

    private static string GetBucketString() =>
        JXProtoDatabase.GetDataByType<ProtoBattlePassBucket>(true)?.Values.FirstOrDefault(static bucket => bucket.expression.EvaluateOrDefault(true))?.bucket
            ?? FirstBucket;

    private void AdvanceMilestoneTier(int target)
    {
        (MilestonePoint, CurrMilestoneTier) = (MilestonePoint - target, CurrMilestoneTier + 1);
        StatManager.TrackCount("battlepass", "tier_upgrade", $"{CurrMilestoneTier - 1}", "", Family, Bucket, GetMilestoneForStats(), CurrMilestoneTier);
    }

    private string StatOfSeason(string rest)
    {
        var start = JXTime.UnixTimeStampToDateTime(StartTimestamp);
        return FormattableString.Invariant($"battlepass_{start.Year}{start.Month}{rest}");
    }

    /// <summary>
    /// For each leaf whether its gift was picked; none before the first. What was picked stays so, also while the season's records are missing or shorter.
    /// </summary>
    private BlobSaveList Save(HashSet<int> picked)
    {
        var list = new BlobSaveList();
        var count = picked.Count > 0 ? Math.Max(GetMaxTier(), picked.Max() + 1) : 0;
        for (var tier = 0; tier < count; tier++) list.Add(picked.Contains(tier));
        return list;
    }

    /// <summary>Older saves name the leaves.</summary>
    private static void Restore(HashSet<int> picked, JsonMap savedData, string key)
    {
        picked.Clear();
        foreach (var (tier, saved) in (savedData.GetValueOrDefault(key) as JsonList ?? []).Select(static (saved, tier) => (tier, saved)))
            if (saved is not bool isPicked) picked.Add(Convert.ToInt32(saved, CultureInfo.InvariantCulture));
            else if (isPicked) picked.Add(tier);
    }
}

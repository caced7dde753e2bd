using System.Globalization;

/// <summary>
/// How far the season's flower has grown. Jobs bring seeds, seeds let it grow leaf by leaf, and on each leaf hangs a gift, with the garden pass a second one.
/// A job is paid in the moment in which it is done: whatever is shown of it later only looks back.
/// </summary>
public sealed partial class BattlePassContext : GiftEventContext, IHasJobs
{
    private const string PointsKey = "mp";
    private const string LeavesKey = "cmt";
    private const string BucketKey = "bucket";
    private const string PassKey = "ipu";
    private const string FreeKey = "frgs";
    private const string PremiumKey = "prgs";
    private const string LessonKey = "hsf";
    private const string OfferedKey = "lsppt";
    private const string SeenLeavesKey = "ltruns";
    private const string SeenPointsKey = "mplsp";

    private const string LeavesSetting = "battlepass_master_milestone_tiers";
    private const string RewardsSetting = "battlepass_master_reward_config";
    private const string FirstBucket = "B0";

    /// <summary>The pass was bought when no season ran for the player: it is for the next one.</summary>
    private const string NextSeason = "next";

    private readonly HashSet<int> _claimed = [];
    private readonly HashSet<int> _claimedWithPass = [];

    private string _bucket = FirstBucket;

    /// <summary>The season for which the player has the pass.</summary>
    private string _passFor = "";

    /// <summary>For dialogs that are opened by nobody's event.</summary>
    public static BattlePassContext Example
    {
        get
        {
            var season = new BattlePassContext { EventInstanceScheduler = BaseEvent_SchedulerData.Load("BattlePass_SchedulerData"), CurrentEventId = "BattlePass001" };
            season.Begin();
            return season;
        }
    }

    /// <summary>Seeds on the way to the next leaf.</summary>
    public int Points { get; private set; }

    /// <summary>So many have grown. The first is there from the beginning.</summary>
    public int Leaves { get; private set; }

    /// <summary>What the player has been shown already.</summary>
    public int SeenLeaves { get; private set; }
    public int SeenPoints { get; private set; }

    public bool HasSeenFTUE { get; private set; }

    /// <summary>When the pass was last offered without being asked for.</summary>
    public long LastSeenPurchasePopupTimestamp { get; private set; }

    public bool IsPremiumUser => _passFor != "" && _passFor == CurrentEventId;

    /// <summary>From the ground to the roof.</summary>
    public int MaxLeaves => Items.Length;

    public bool AreAllMilestoneUnlocked => Leaves >= MaxLeaves;

    /// <summary>Seeds from one leaf to the next.</summary>
    public int TargetPoints => TargetOf(Leaves);

    public BattlePass_UIData? Look => CurrentEventInstance?.UIData as BattlePass_UIData;

    private ProtoBattlePassRewardItem[] Items => Tuning<ProtoBattlePassReward>(JXProtoDatabase.GetSetting(RewardsSetting))?.rewards ?? [];

    private static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    /// <param name="leaf">So many have grown.</param>
    public int TargetOf(int leaf) => Array.Find(Tuning<ProtoBattlePassMilestone>(JXProtoDatabase.GetSetting(LeavesSetting))?.milestones ?? [], step => step.tier == leaf)?.targetPoint ?? 0;

    /// <summary>A new season: the flower is small again, and only a pass that was bought for it holds.</summary>
    public void Begin()
    {
        GameRewardManager.Instance.OrNull()?.TakeBackSeasonThings();
        (Points, Leaves, SeenLeaves, SeenPoints, LastSeenPurchasePopupTimestamp) = (0, 1, 1, 0, 0);
        _claimed.Clear();
        _claimedWithPass.Clear();
        _bucket = JXProtoDatabase.GetDataByType<ProtoBattlePassBucket>(true)?.Values.FirstOrDefault(static bucket => bucket.expression.EvaluateOrDefault(true))?.bucket ?? FirstBucket;
        if (_passFor == NextSeason) _passFor = CurrentEventId;
        BeginJobs();
    }

    /// <summary>Whoever calls it saves them with the reason for them.</summary>
    public void AddPoints(int amount)
    {
        Points += amount;
        while (!AreAllMilestoneUnlocked && TargetPoints is > 0 and var target && Points >= target)
        {
            (Points, Leaves) = (Points - target, Leaves + 1);
            Track("tier_upgrade", $"{Leaves - 1}", Leaves);
        }

        if (AreAllMilestoneUnlocked) Points = 0;
    }

    /// <summary>Paid for. It holds for one season, whenever the purchase arrives.</summary>
    public void MarkUserPremium()
    {
        _passFor = manager.OrNull() is { } kind && kind.GetState() is BattlePass_ActiveState && SecondsLeft > 0 ? CurrentEventId : NextSeason;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The player has seen how much it has grown.</summary>
    public void MarkSeen()
    {
        (SeenLeaves, SeenPoints) = (Leaves, Points);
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
        data.Add(PointsKey, Points);
        data.Add(LeavesKey, Leaves);
        data.Add(BucketKey, _bucket);
        data.Add(PassKey, _passFor);
        data.Add(FreeKey, Save(_claimed));
        data.Add(PremiumKey, Save(_claimedWithPass));
        data.Add(LessonKey, HasSeenFTUE);
        data.Add(OfferedKey, LastSeenPurchasePopupTimestamp);
        data.Add(SeenLeavesKey, SeenLeaves);
        data.Add(SeenPointsKey, SeenPoints);
        SaveJobs(data);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        Points = OrvaneUtil.GetOrDefault(savedData, PointsKey, 0);
        Leaves = OrvaneUtil.GetOrDefault(savedData, LeavesKey, 0);
        _bucket = OrvaneUtil.GetOrDefault(savedData, BucketKey, FirstBucket) ?? FirstBucket;
        _passFor = OrvaneUtil.GetOrDefault(savedData, PassKey, "") ?? "";
        Restore(_claimed, savedData, FreeKey);
        Restore(_claimedWithPass, savedData, PremiumKey);
        HasSeenFTUE = OrvaneUtil.GetOrDefault(savedData, LessonKey, false);
        LastSeenPurchasePopupTimestamp = OrvaneUtil.GetOrDefault(savedData, OfferedKey, 0L);
        SeenLeaves = OrvaneUtil.GetOrDefault(savedData, SeenLeavesKey, 0);
        SeenPoints = OrvaneUtil.GetOrDefault(savedData, SeenPointsKey, 0);
        RestoreJobs(savedData);
    }

    /// <summary>Seasons are tuned by groups of players; a group stays as it is until the season ends.</summary>
    private T? Tuning<T>(string name) where T : ProtoData => JXProtoDatabase.GetDataByTypeAndId<T>($"{name}_{_bucket}");

    private void Track(string phylum, string what, int value) => StatManager.TrackCount("battlepass", phylum, what, "", IsPremiumUser ? "premium" : "free", _bucket, $"{Leaves}", value);

    private static BlobSaveList Save(IEnumerable<int> leaves)
    {
        var list = new BlobSaveList();
        foreach (var leaf in leaves) list.Add(leaf);
        return list;
    }

    private static void Restore(HashSet<int> leaves, JsonMap savedData, string key)
    {
        leaves.Clear();
        foreach (var leaf in savedData.GetValueOrDefault(key) as JsonList ?? []) leaves.Add(Convert.ToInt32(leaf, CultureInfo.InvariantCulture));
    }
}

using System.Globalization;
using MarzelMatch.RorevUver;

/// <content>How large the squad's jelly is, how much of it is gone, and what each third is worth.</content>
public sealed partial class RorevUverContext
{
    private static readonly int[] _thresholds = [0, 30, 60, 100];
    private static readonly int[] _trophies = [0, 50, 100, 250];

    /// <summary>Spoons that the squad has eaten.</summary>
    public static long TotalScore => SquadsManager.Instance.OrNull()?.TotalRushScore ?? 0;

    /// <summary>Spoons in the whole jelly; 0 when nobody has said.</summary>
    public int GummyHP => CurrentBucketedData?.gummy_hp ?? 0;

    public RorevUverTier CurrentTier => GetTierFromScore(TotalScore);

    /// <summary>Squads of a higher race have a larger jelly. Where its record is missing, the largest that is known.</summary>
    public ProtoRorevUverBucketedDataItem? CurrentBucketedData =>
        Choose<ProtoRorevUverBucketedData>("gummy_rush_override_bucketed_data_id", "gr_tuning_001_high")?.bucketedData is { Length: > 0 } sizes
            ? Array.Find(sizes, size => size.bucketId == string.Create(CultureInfo.InvariantCulture, $"GRB{CurrentSquadBucketIndex}")) ?? sizes[^1] : null;

    public static int CurrentSquadBucketIndex => SquadsManager.Instance.OrNull()?.RushBucket ?? 0;
    public static string TrackingFamilyString => SquadsManager.Instance.OrNull()?.MilestoneString ?? "";

    /// <summary>Per cent of the jelly.</summary>
    public static int GetThresholdPerc(RorevUverTier tier) => _thresholds[(int)tier];

    /// <summary>The squad's, as the publisher grants them.</summary>
    public static int GetTrophies(RorevUverTier tier) => _trophies[(int)tier];

    public long GetThreshold(RorevUverTier tier) => (long)GetThresholdPerc(tier) * GummyHP / 100;

    public RorevUverTier GetTierFromScore(long score)
    {
        var tier = RorevUverTier.Tier0;
        while (GummyHP > 0 && tier < RorevUverTier.Tier3 && score >= GetThreshold(tier + 1)) tier++;
        return tier;
    }

    /// <summary>The lamp that the running level leads to, and the spoons that are still missing.</summary>
    public (RorevUverTier Tier, long Missing) NextTierForDBDialog
    {
        get
        {
            var score = TotalScore + (manager.OrNull()?.GetState() is RorevUver_ActiveState { IsTold: false } attempt ? attempt.CurrentAttemptTotalScore : 0);
            var next = (RorevUverTier)Math.Min((int)GetTierFromScore(score) + 1, (int)RorevUverTier.Tier3);
            return (next, Math.Max(0, GetThreshold(next) - score));
        }
    }

    /// <summary>What all who have thrown get, the best first.</summary>
    public static IReadOnlyList<ProtoRorevUverRewardItem> GetTierRewards(RorevUverTier tier, int bucket)
    {
        var rewards = Choose<ProtoRorevUverReward>("gummy_rush_reward_override", "gr_reward_001_high")?.rewards ?? [];
        var known = rewards.Select(static reward => reward.bucket).Where(known => known <= bucket).DefaultIfEmpty().Max();
        return Array.FindAll(rewards, reward => reward.tier == tier && reward.bucket == known);
    }

    /// <param name="rank">1 for the first.</param>
    public static ProtoRorevUverRewardItem? GetReward(RorevUverTier tier, int rank, int bucket) =>
        GetTierRewards(tier, bucket).FirstOrDefault(reward => reward.startRank <= rank && rank <= reward.endRank);

    private static T? Choose<T>(string overridingSetting, string usual) where T : ProtoData =>
        JXProtoDatabase.GetDataByTypeAndId<T>(JXProtoDatabase.GetSetting(overridingSetting)) ?? JXProtoDatabase.GetDataByTypeAndId<T>(usual);
}

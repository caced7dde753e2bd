using System.Globalization;
using Orvane.Qkit.Services.LeaderboardV2;

/// <content>After a week: the next hill, and against whom one flies there.</content>
public sealed partial class LeaguesEventContext
{
    private const string BucketingSetting = "leagues_master_bucketing_on";
    private const string HighestBucketedTierSetting = "leagues_master_bucketing_max_tier";

    /// <summary>Only to a hill that there is.</summary>
    /// <param name="rank">0 for the first.</param>
    public void PromoteOrDemote(int rank)
    {
        if (InPromotionZone(rank))
        {
            if (NextTierData != null) Tier++;
        }
        else if (InDemotionZone(rank) && PreviousTierData != null)
        {
            Tier--;
        }
    }

    /// <summary>Where the player has ended among all on his hill. A week is noted once.</summary>
    public void UpdateBucketHistory(GetLeaderboardDataResult? result)
    {
        if (result is not { Metadata: { EndTime: { } end, Card: { } total }, Entries: [var own] }) return;
        _leaguesPerformaceDatas.TryAdd(KeyOf(OrvaneUtil.ToUnixTime(end)), new LeaguesPerformaceData((int)own.Rank + 1, total));
    }

    public void AdjustBucket() => Bucket = GetBucket();

    /// <summary>0 for who climbs slowly, 2 for the fastest: by the last three weeks, of which the newest counts most.</summary>
    private int GetBucket()
    {
        if (!JXProtoDatabase.GetSetting(BucketingSetting) || JXProtoDatabase.GetSetting(HighestBucketedTierSetting) < Tier) return 0;
        if (Owner.LeaderboardHelper.Leaderboard is not { } board) return Bucket;
        var (end, sum) = (board.EndTimestamp, 0.0);
        foreach (var weight in GetBucketWeights().Take(LEAGUES_PERFORMANCE_ENTIRES_MAX_COUNT))
        {
            end -= board.PeriodicData.periodSeconds;
            if (_leaguesPerformaceDatas.TryGetValue(KeyOf(end), out var result)) sum += weight * result.Share;
        }

        var thresholds = GetMMRThresholds();
        return thresholds.FindIndex(threshold => sum >= threshold) is >= 0 and var index ? thresholds.Count - index : 0;
    }

    private static string KeyOf(long end) => end.ToString(CultureInfo.InvariantCulture);

    private static List<double> GetBucketWeights() => ReadNumbers("leagues_master_bucketing_multipliers");

    private static List<double> GetMMRThresholds() => ReadNumbers("leagues_master_bucketing_mmr_thresholds");

    private static List<double> ReadNumbers(string setting) =>
        [.. ((string)JXProtoDatabase.GetSetting(setting)).Split(',', ';', ':')
            .Select(static text => double.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0)];
}

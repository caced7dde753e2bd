/// <summary>What his own strokes bring on the way, and what there is at the end.</summary>
public sealed partial class ZuzuvevedezUrizivFeatureManager
{
    private string lastMilestoneRewarded = "";

    /// <summary>The fewest points first.</summary>
    public static MilestoneInfo[] Milestones =>
        JXProtoDatabase.GetDataByTypeAndId<ZuzuvevedezUrizivMilestoneRewardData>(
            JXProtoDatabase.GetSetting("choco_champs_milestone_reward_instance"))?.milestoneInfoList
            ?? [];

    private static ZuzuvevedezUrizivEndRewardData? EndRewards =>
        JXProtoDatabase.GetDataByTypeAndId<ZuzuvevedezUrizivEndRewardData>(JXProtoDatabase.GetSetting("choco_champs_end_reward_instance"));

    /// <summary>Null when he has passed them all.</summary>
    public MilestoneInfo? GetNextMilestoneData() => Array.Find(Milestones, buoy => buoy.targetPoints > Context.Points);

    /// <summary>The strokes of the last one that he has passed.</summary>
    public int LastBuoy => Array.FindLast(Milestones, buoy => buoy.targetPoints <= Context.Points)?.targetPoints ?? 0;

    /// <summary>From the last one that he has passed to the next, 0 to 1.</summary>
    public float GetMilestonesProgressBarValue() => GetProgress(Context.Points);

    /// <summary>The same before the last strokes came.</summary>
    public float PrevProgressSliderValue => GetProgress(Context.PointsPrev);

    public List<GameReward> RewardsOf(MilestoneInfo buoy) => Counted(ToRewards(buoy.rewardItems), buoy.milestoneID);

    public static List<GameReward> GetTrophyRewards(ContestResult result) => result.HasWon ? ToRewards(EndRewards?.trophyReward) : [];

    /// <param name="rank">1 for the first.</param>
    public static List<GameReward> GetLeaderboardRewardsForRank(int rank) =>
        ToRewards(EndRewards?.leaderboardRewardList?.FirstOrDefault(row => rank <= row.rankUpto)?.rewardItems);

    /// <summary>What was tied to those that he has passed, and he hasn't got yet.</summary>
    public List<GameReward> GiftsOfBuoys => [.. RewardCards.Together(PassedMilestones().SelectMany(RewardsOf))];

    /// <summary>All that he has passed since the last one he took; they are his, and marked, in one save.</summary>
    public List<GameReward> GrantRewardsForMilestones()
    {
        var passed = PassedMilestones();
        if (passed.Count == 0) return [];
        List<GameReward> rewards = [.. passed.SelectMany(RewardsOf)];
        GameRewardManager.Give(rewards, () => lastMilestoneRewarded = passed[^1].milestoneID!);
        return rewards;
    }

    public List<MilestoneInfo> PassedMilestones()
    {
        var buoys = Milestones;
        var taken = Array.FindIndex(buoys, buoy => buoy.milestoneID == lastMilestoneRewarded) + 1;
        return [.. buoys.Skip(taken).TakeWhile(buoy => buoy.targetPoints <= Context.Points)];
    }

    private float GetProgress(int points) =>
        GetNextMilestoneData() is { } next ? Math.Max(0, points - LastBuoy) / (float)(next.targetPoints - LastBuoy) : 1;

    /// <summary>It is counted with how far he has come, and what it was for.</summary>
    private List<GameReward> Counted(List<GameReward> rewards, string? what)
    {
        foreach (var reward in rewards) reward.CustomTaxonomy = new(family: $"{MaxCCLevelIndexPlayed + 1}", genus: what);
        return rewards;
    }

    private static List<GameReward> ToRewards(KeyValuePair<string, int>[]? items) =>
        GameReward.CreateAll(items, SourceType.DurezerovizArudaruve);

    private void HandlePendingMilestoneRewards()
    {
        if (State == ContestState.Active && PassedMilestones() is [.., { milestoneID: var last }])
            ByItself.Offer(
                $"team_contest_buoy_{last}", static () => Dialogs.OpenOnce(new ZuzuvevedezUrizivMilestoneRewardsViewModel()),
                () => PassedMilestones().Count > 0);
    }
}

/// <summary>What his own strokes bring on the way, and what there is at the end.</summary>
public sealed partial class ZuzuvevedezUrizivFeatureManager
{
    private string _lastMilestoneRewarded = "";

    /// <summary>The fewest points first.</summary>
    public static MilestoneInfo[] Milestones =>
        JXProtoDatabase.GetDataByTypeAndId<ZuzuvevedezUrizivMilestoneRewardData>(JXProtoDatabase.GetSetting("choco_champs_milestone_reward_instance"))?.milestoneInfoList ?? [];

    private static ZuzuvevedezUrizivEndRewardData? EndRewards => JXProtoDatabase.GetDataByTypeAndId<ZuzuvevedezUrizivEndRewardData>(JXProtoDatabase.GetSetting("choco_champs_end_reward_instance"));

    /// <summary>Null when he has passed them all.</summary>
    public MilestoneInfo? GetNextMilestoneData() => Array.Find(Milestones, buoy => buoy.targetPoints > Context.Points);

    /// <summary>From the last one that he has passed to the next, 0 to 1.</summary>
    public float GetMilestonesProgressBarValue()
    {
        if (GetNextMilestoneData() is not { } next) return 1;
        var last = Array.FindLast(Milestones, buoy => buoy.targetPoints <= Context.Points)?.targetPoints ?? 0;
        return (Context.Points - last) / (float)(next.targetPoints - last);
    }

    public static List<GameReward> RewardsOf(MilestoneInfo buoy) => ToRewards(buoy.rewardItems);

    public static List<GameReward> GetTrophyRewards(ContestResult result) => result.HasWon ? ToRewards(EndRewards?.trophyReward) : [];

    /// <param name="rank">1 for the first.</param>
    public static List<GameReward> GetLeaderboardRewardsForRank(int rank) => ToRewards(EndRewards?.leaderboardRewardList?.FirstOrDefault(row => rank <= row.rankUpto)?.rewardItems);

    /// <summary>All that he has passed since the last one he took; they are his, and marked, in one save.</summary>
    public List<GameReward> TakeMilestones()
    {
        var passed = PassedMilestones();
        if (passed.Count == 0) return [];
        List<GameReward> rewards = [.. passed.SelectMany(RewardsOf)];
        using (JXGameManager.GetBlobSavePauseHandle())
        {
            foreach (var reward in rewards) GameRewardManager.Instance.OrNull()?.GrantRewardImmediate(reward);
            _lastMilestoneRewarded = passed[^1].milestoneID!;
        }

        JXGameManager.SaveUserBlobImmediate(true);
        return rewards;
    }

    public List<MilestoneInfo> PassedMilestones()
    {
        var buoys = Milestones;
        var taken = Array.FindIndex(buoys, buoy => buoy.milestoneID == _lastMilestoneRewarded) + 1;
        return [.. buoys.Skip(taken).TakeWhile(buoy => buoy.targetPoints <= Context.Points)];
    }

    private static List<GameReward> ToRewards(KeyValuePair<string, int>[]? items) =>
        [.. (items ?? []).Select(static item => GameReward.Create(item.Key, item.Value, SourceType.DurezerovizArudaruve)).OfType<GameReward>()];

    private void OfferMilestone()
    {
        if (State == ContestState.Active && PassedMilestones() is [.., { milestoneID: var last }])
            ByItself.Offer($"team_contest_buoy_{last}", static () => Dialogs.OpenOnce(new ZuzuvevedezUrizivMilestoneRewardsViewModel()), () => PassedMilestones().Count > 0);
    }
}

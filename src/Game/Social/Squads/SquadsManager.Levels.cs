/// <content>What the squad has won together, and the level that follows from it.</content>
public sealed partial class SquadsManager
{
    /// <summary>
    /// Trophies that each level beyond the end of the list costs. Both conversions below use it, so
    /// that they stay each other's inverse there.
    /// </summary>
    private const int TrophiesForLaterLevels = 200;

    private static List<ProtoSquadsLevelTrophies>? _levels;

    public int TotalTrophies => OrvaneUtil.GetOrDefault(Meta, "trophies", 0);
    /// <summary>
    /// 0 as long as the squad hasn't been read, which also keeps HasLevelUpReward false until then.
    /// </summary>
    public int CurrentLevel => _guildBlob == null ? 0 : GetLevelForTrophies(TotalTrophies);
    public int TrophiesInCurrentLevel => TotalTrophies - GetMinimumTrophiesForLevel(CurrentLevel);
    /// <summary>
    /// The width of the level, not what is still missing: beyond the list it is 200, and without
    /// level data 0.
    /// </summary>
    public int TrophiesToEarnInCurrentLevel => GetMinimumTrophiesForLevel(CurrentLevel + 1) - GetMinimumTrophiesForLevel(CurrentLevel);

    /// <summary>The squad has reached levels whose prizes he hasn't had yet.</summary>
    public bool HasLevelUpReward => _currGuildLevel > 0 && CurrentLevel > _currGuildLevel;

    /// <summary>
    /// Sorted once and kept, even when it is empty. The order matters: the lookups below take the
    /// last entry for the highest level.
    /// </summary>
    private static List<ProtoSquadsLevelTrophies> SortedLevelTrophiesData =>
        _levels ??= [.. (JXProtoDatabase.GetDataByType<ProtoSquadsLevelTrophies>(true) ?? []).Values.OrderBy(static level => level.level)];

    /// <summary>
    /// The set override wins, then the default entry, then whichever comes first; null only when
    /// there are none.
    /// </summary>
    private static ProtoSquadsLevelUpReward? GetLevelUpRewardData() =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoSquadsLevelUpReward>(JXProtoDatabase.GetSetting("squads_level_up_reward_override")) ??
        JXProtoDatabase.GetDataByTypeAndId<ProtoSquadsLevelUpReward>("squads_lvlup_reward_001_default") ??
        JXProtoDatabase.GetDataByType<ProtoSquadsLevelUpReward>(true)?.Values.FirstOrDefault();

    /// <summary>
    /// If the list ends with level 50 at 5000 trophies, 5450 give 50 + 450 / 200 = 52, as the
    /// division drops the rest. Fewer than the first entry asks for give 0.
    /// </summary>
    public static int GetLevelForTrophies(int trophies)
    {
        if (SortedLevelTrophiesData is not [.., var last]) return 0;
        return trophies > last.totalTrophiesRequired ? last.level + (trophies - last.totalTrophiesRequired) / TrophiesForLaterLevels
            : SortedLevelTrophiesData.FindLast(level => level.totalTrophiesRequired <= trophies)?.level ?? 0;
    }

    /// <summary>
    /// The way back: with the same list, level 52 begins at 2 * 200 + 5000 = 5400. A level missing
    /// within the list gives 0.
    /// </summary>
    public static int GetMinimumTrophiesForLevel(int level)
    {
        if (SortedLevelTrophiesData is not [.., var last]) return 0;
        return level > last.level
            ? (level - last.level) * TrophiesForLaterLevels + last.totalTrophiesRequired
            : SortedLevelTrophiesData.Find(known => known.level == level)?.totalTrophiesRequired ?? 0;
    }

    /// <summary>Beyond the list its last three come again and again.</summary>
    public static ProtoSquadsLevelUpRewardItem? GetLevelUpReward(int level)
    {
        if (level < 1 || GetLevelUpRewardData()?.rewards is not { Length: > 0 } rewards) return null;
        if (Array.Find(rewards, reward => reward.level == level) is { } listed) return listed;
        var highest = rewards.Max(static reward => reward.level);
        // A gap below the highest level has no prize. Above it the remainder picks by position in
        // the array: with ten entries up to level 10, level 11 takes index 8, 12 index 9 and 13
        // index 7.
        return highest >= level || rewards.Length < 3 ? null : rewards[rewards.Length - 3 + (level - highest) % 3];
    }

    public static List<GameReward> GetEarnedLevelUpRewards(int level) =>
        ToRewards(GetLevelUpReward(level)?.rewardInfo, SourceType.SquadsLevelUp, "squad_level_up_rewards");

    /// <summary>For all levels that the squad has reached since his last prize, each thing once.</summary>
    public List<GameReward> GetMyEarnedLevelUpRewards() => !HasLevelUpReward ? [] : ToRewards(
        [.. Enumerable.Range(_currGuildLevel + 1, CurrentLevel - _currGuildLevel)
            .SelectMany(static level => GetLevelUpReward(level)?.rewardInfo ?? [])
            .GroupBy(static reward => reward.Key, static (id, same) => KeyValuePair.Create(id, same.Sum(static one => one.Value)))],
        SourceType.SquadsLevelUp, "squad_level_up_rewards");

    /// <summary>He has them and the save says so, both at once.</summary>
    public void GrantLevelUpRewards()
    {
        if (!HasLevelUpReward) return;
        // The prizes are gathered from the old _currGuildLevel before the callback raises it;
        // after that HasLevelUpReward is false, and a second call gives nothing.
        GameRewardManager.Give(GetMyEarnedLevelUpRewards(), () => _currGuildLevel = CurrentLevel);
        StatManager.TrackMilestone("squad_level_up_" + MilestoneString, $"{_currGuildLevel}");
    }

    private static List<GameReward> ToRewards(KeyValuePair<string, int>[]? info, SourceType source, string phylum)
    {
        var level = GameProgressManager.GetLastUnlockedLevelName();
        return GameReward.CreateAll(info, source, new("game_grant", phylum, "", level, $"{AttemptsOf(level)}"));
    }
}

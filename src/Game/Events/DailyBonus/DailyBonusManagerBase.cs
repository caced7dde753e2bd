using System.Globalization;
using Orvane.Core.Util;

/// <summary>What calendars with a gift a day have in common: from which level on, and what each weekday gives.</summary>
public abstract class DailyBonusManagerBase<T> : Manager<T> where T : DailyBonusManagerBase<T>
{
    public const int DAYS_IN_A_WEEK = 7;

    /// <summary>A Sunday morning, 08:00 UTC: days and weeks begin at this hour.</summary>
    protected const long Base_Time = 1547971200;

    private const string ENABLED_SETTING = "dailybonusv2_enabled";
    private const string LEVEL_LOCK_SETTING = "dailybonusv2_level_lock";
    private const string ROTATION_SET_SETTING = "dailybonusv2_rotation_set";
    private const string ROTATION_SET_OVERRIDE_SETTING = "dailybonusv2_rotation_set_override";
    private const string ROTATION_LIST_SETTING = "dailybonusv2_rotation_list";
    private const int FieldsOfWeek = 14;

    protected const string OpenedKey = "Opened";

    /// <summary>Whoever can't use one of these yet gets so many minutes in which levels take no lives.</summary>
    private static readonly Dictionary<string, GameRewardFallbackDef> _fallbacks = new (string Reward, int Minutes)[]
    {
        (GameReward.REWARD_INV_SUGAR, 30),
        (GameReward.REWARD_SUGAR_MACHINE + "_1", 30),
        (GameReward.REWARD_INV_MARZELBAR, 60),
        (GameReward.REWARD_INV_GOLDEN_TICKET, 60),
        (GameReward.REWARD_UNLIMITED_TAFFYSHOWER, 60), (GameReward.REWARD_UNLIMITED_SURPRISEBOX, 60), (GameReward.REWARD_UNLIMITED_CROSSBEAM, 60),
    }.ToDictionary(static pair => pair.Reward, static pair => new GameRewardFallbackDef(GameReward.REWARD_UNLIMITED_LIVES, overrideAmount: pair.Minutes));

    /// <summary>While the neighbours bring parcels to somebody who was away, it waits.</summary>
    public virtual bool IsFeatureEligible => IsInExperiment && HasPassedLevelLock && RuxManager.Instance.OrNull() is not { IsRuxPeriodActive: true };

    /// <summary>There is no level 0 or -1 that anybody could win: then nothing is locked.</summary>
    public static bool HasPassedLevelLock => (int)JXProtoDatabase.GetSetting(LEVEL_LOCK_SETTING) is var level
        && (level < 1 || GameProgressManager.Instance.OrNull()?.GetLevelStars(level.ToString(CultureInfo.InvariantCulture)) >= 1);

    /// <summary>The days on which a chest stands there.</summary>
    protected static TimePeriod Days => new(Base_Time, JXTime.SECONDS_IN_A_DAY);

    /// <summary>Chests, by the day.</summary>
    protected DailyCount Opened { get; } = new();

    protected virtual bool IsInExperiment => JXProtoDatabase.GetSetting(ENABLED_SETTING);

    /// <summary>The weeks are written in one setting instead of in records.</summary>
    protected static bool IsRotationSetOverriden => JXProtoDatabase.GetSetting(ROTATION_SET_OVERRIDE_SETTING) && RotationList is { Count: > 0 };

    protected static int GetTotalRewardInstancesForCurrentRotation() => IsRotationSetOverriden ? RotationList!.Count : RotationSet.Count;

    private static JsonList? RotationList => JXProtoDatabase.GetSetting(ROTATION_LIST_SETTING);

    private static List<int> RotationSet
    {
        get
        {
            List<int>? sets = [];
            JXProtoDatabase.GetSetting(ROTATION_SET_SETTING)?.GetIntegerList(ref sets);
            return sets ?? [];
        }
    }

    /// <summary>A chest that the publisher has mistyped holds what it usually does.</summary>
    /// <param name="day">From 0, the first day of a week.</param>
    protected static List<DailyBonusV2Reward> GetDefaultRewardsForDay(int day, int rotationIndex)
    {
        if (day is < 0 or >= DAYS_IN_A_WEEK) return [];
        if (IsRotationSetOverriden)
        {
            var week = GetRewardDictionaryFromIndex(rotationIndex);
            var written = SplitRewards(TextOf(week, $"Day{day + 1}_Reward"), TextOf(week, $"Day{day + 1}_Reward_Amount"), SourceType.daily_bonus_v3);
            if (written.Exists(static reward => reward.Initialized)) return written;
        }

        return WordsOf(GetRewardSetFromIndex(rotationIndex), day) is var (rewards, amounts) ? SplitRewards(rewards, amounts, SourceType.daily_bonus_v2) : [];
    }

    /// <summary>What the publisher has chosen for that date, or else what the week says.</summary>
    /// <param name="time">Unix seconds in the publisher's zone.</param>
    protected static List<DailyBonusV2Reward> GetRewardsForDate(long time, int day, int rotationIndex)
    {
        if (JXProtoDatabase.GetSetting("dailybonusv2_reward_overrides_enabled")
            && (JsonMap?)JXProtoDatabase.GetSetting("dailybonusv2_reward_overrides") is { } dates
            && dates.TryGetValue(DateTimeOffset.FromUnixTimeSeconds(time).ToString("MM/dd/yyyy", CultureInfo.InvariantCulture), out var chosen)
            && Read(chosen, day) is var rewards
            && rewards.Exists(static reward => reward.Initialized))
            return rewards;
        return ReplaceUnavailableRewardsWithFallbacks(GetDefaultRewardsForDay(day, rotationIndex));
    }

    /// <summary>One reward, or a list of them. What can't be read is left out.</summary>
    protected static List<DailyBonusV2Reward> Read(object? written, int day) =>
        [.. (written as JsonList ?? [written]).Select(one => DailyBonusV2Reward.CreateFromJson(one, day)).OfType<DailyBonusV2Reward>()];

    /// <summary>The player has gone and left today's chest behind, or tomorrow there is a new one.</summary>
    protected static void Remind(string id, long time)
    {
        if (JXProtoDatabase.GetSetting("local_push_notif_master_Local_Daily_Bonus_Notif"))
            NotificationManager.Remind(
                id, QLoc.T("Dialogs", "local_notif_text"), time, NotificationManager.NotificationType.DailyRewardUnlocked, "daily_bonus_reward_unlocked");
    }

    /// <summary>What he can't use yet becomes something that he can.</summary>
    public static List<TReward> ReplaceUnavailableRewardsWithFallbacks<TReward>(List<TReward> rewards) where TReward : GameReward
    {
        foreach (var reward in rewards) reward.ReplaceWithFallbackIfNeeded(_fallbacks);
        return rewards;
    }

    private static string TextOf(JsonMap week, string field) => week.GetValueOrDefault(field) as string ?? "";

    private static (string? Rewards, string? Amounts)? WordsOf(ProtoDailyBonusV2RewardSet? week, int day) => (week, day) switch
    {
        (null, _) => null,
        (_, 0) => (week.Day1_Reward, week.Day1_Reward_Amount),
        (_, 1) => (week.Day2_Reward, week.Day2_Reward_Amount),
        (_, 2) => (week.Day3_Reward, week.Day3_Reward_Amount),
        (_, 3) => (week.Day4_Reward, week.Day4_Reward_Amount),
        (_, 4) => (week.Day5_Reward, week.Day5_Reward_Amount),
        (_, 5) => (week.Day6_Reward, week.Day6_Reward_Amount),
        _ => (week.Day7_Reward, week.Day7_Reward_Amount),
    };

    private static ProtoDailyBonusV2RewardSet? GetRewardSetFromIndex(int rotationSetIndex)
    {
        var sets = RotationSet;
        var name = $"dailybonus_set_{(sets.Count == 0 ? 1 : sets[Math.Clamp(rotationSetIndex, 0, sets.Count - 1)])}";
        if (JXProtoDatabase.GetDataByType<ProtoDailyBonusV2RewardSet>(false) is not { } weeks) Complain("Could not find any Reward Set in Proto Database");
        else if ((weeks.GetValueOrDefault(name) ?? weeks.Values.FirstOrDefault()) is { } week) return week;
        else Complain("Could not find Reward Set: " + name);
        return null;
    }

    private static JsonMap GetRewardDictionaryFromIndex(int index)
    {
        if (RotationList is not { Count: > 0 } weeks)
        {
            Complain("Could not find any Reward Rotation list");
            return [];
        }

        index = Math.Clamp(index, 0, weeks.Count - 1);
        if (weeks[index] is not JsonMap week) Complain("Could not find any Reward dictionary from Rotation list", $"index={index}");
        else if (week.Count == FieldsOfWeek) return week;
        else Complain("Reward dictionary from Rotation list doesn't have correct no. of keys", $"dictCount={week.Count}");
        return [];
    }

    /// <summary>Two lists that belong together; if they don't fit, the day has nothing.</summary>
    private static List<DailyBonusV2Reward> SplitRewards(string? rewardIds, string? amountsOrDurations, SourceType sourceType)
    {
        var (ids, amounts) = ((rewardIds ?? "").Split(','), (amountsOrDurations ?? "").Split(','));
        if (ids.Length != amounts.Length) return [];
        return [.. ids.Select((id, i) =>
            DailyBonusV2Reward.CreateDailyReward(
                id, int.TryParse(amounts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount) ? amount : 0, i, sourceType))];
    }

    private static void Complain(string what, string details = "") =>
        JXDebugLog.SplunkLog("[DailyBonus] " + what, details, logLevel: JXDebugLog.LogLevel.ERROR);
}

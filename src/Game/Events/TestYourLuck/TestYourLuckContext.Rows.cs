/// <content>What the rows hold, and what they cost.</content>
public sealed partial class TestYourLuckContext
{
    /// <summary>The last milestone.</summary>
    public const int Jackpot = 3;

    private const string DefaultTuning = "tyl_tuning_001_low";
    private const string DefaultMilestones = "tyl_milestone_reward_v1";
    private const string Consolation = "Reward_Activate_UnlimitedLife";
    private const int ConsolationMinutes = 30;

    private static readonly int[] _usualMilestones = [5, 15, 20, 30];

    /// <summary>From 0 to 1, for each sweet anew.</summary>
    public Func<float> Chance { get; set; } = Random.Shared.NextSingle;

    /// <summary>Rows up to something extra; the last one ends it all.</summary>
    public static int[] MilestoneStreakValues
    {
        get
        {
            int[] rows = [.. ((string)JXProtoDatabase.GetSetting("test_your_luck_milestone_streak_values")).Split(',')
                .Select(static text => StringUtil.ParseInt(text.Trim(), 0))];
            return rows.Length == _usualMilestones.Length && rows.Prepend(0).Zip(rows).All(static pair => pair.First < pair.Second) ? rows : _usualMilestones;
        }
    }

    public static int ReplayCost => JXProtoDatabase.GetSetting("test_your_luck_replay_cost");

    /// <summary>With a record for the player's streak; null when there are no more rows.</summary>
    public ProtoTestYourLuckTuningDataItem? CurrentStreakTuningDataItem =>
        Find<ProtoTestYourLuckTuningData>("test_your_luck_tuning_data_id", DefaultTuning)?.tuning?.ElementAtOrDefault(CurrentStreak);

    /// <summary>Per cent off what Pikko asks for.</summary>
    public static int DiscountPercent => JXProtoDatabase.GetSetting("test_your_luck_discount_value");

    /// <summary>Beside what costs coins there is a package from the shop.</summary>
    public static bool BundleDayEnabled => JXProtoDatabase.GetSetting("test_your_luck_bundle_day_enabled");

    public int CurrentRoundCoinCost => CurrentStreakTuningDataItem?.coinCost ?? 0;
    public int CurrentRoundCoinCostAfterDiscount => Math.Max(0, (100 - DiscountPercent) * CurrentRoundCoinCost / 100);

    /// <summary>All that the sweets of this row could hold.</summary>
    public IReadOnlyList<GameReward> RewardsOfRow =>
        GameReward.CreateAll(CurrentStreakTuningDataItem?.rewardInfo, SourceType.TestYourLuck);

    private static long CooldownPeriod => (int)JXProtoDatabase.GetSetting("test_your_luck_cooldown_time");

    /// <summary>What Pikko loses on his way.</summary>
    private static GameReward? RoundLostReward =>
        (((string)JXProtoDatabase.GetSetting("test_your_luck_round_lost_reward")).Split(',') is [var id, var amount]
            && StringUtil.ParseInt(amount.Trim(), 0) is > 0 and var quantity
            ? Create(id.Trim(), quantity) : null) ?? Create(Consolation, ConsolationMinutes);

    /// <summary>Right after Pikko, a part of his chance goes to the first reward.</summary>
    public TestYourLuckRoundResult GetResultForCurrentRound()
    {
        if (CurrentStreakTuningDataItem is not { rewardInfo.Length: NUMBER_OF_SLOTS } row) return TestYourLuckRoundResult.Error;
        float[] chances = [row.reward1Prob, row.reward2Prob, row.reward3Prob, row.reward4Prob, row.reward5Prob, row.reward6Prob];
        if (BombEncounteredInPreviousRound) chances[0] += row.bombProb / NUMBER_OF_SLOTS;
        var drawn = Chance();
        for (var i = 0; i < chances.Length; i++)
            if ((drawn -= chances[i]) < 0) return TestYourLuckRoundResult.Reward1 + i;
        return TestYourLuckRoundResult.Bomb;
    }

    /// <param name="milestone">From 0; none has nothing.</param>
    public static IEnumerable<GameReward> GetMilestoneRewards(int milestone)
    {
        if (milestone < 0) return [];
        var id = milestone == Jackpot ? "jackpot" : $"milestone{milestone + 1}";
        var rewards = Find<ProtoTestYourLuckMilestoneRewardData>(
            "test_your_luck_milestone_reward_id", DefaultMilestones)?.rewards?.FirstOrDefault(found => found.milestoneId == id)?.rewardInfo;
        return GameReward.CreateAll(rewards, SourceType.TestYourLuck);
    }

    private static GameReward? Create(string? id, int amount) => GameReward.Create(id, amount, SourceType.TestYourLuck);

    private static T? Find<T>(string setting, string usual) where T : ProtoData =>
        JXProtoDatabase.GetDataByTypeAndId<T>((string)JXProtoDatabase.GetSetting(setting)) ?? JXProtoDatabase.GetDataByTypeAndId<T>(usual);

    private GameReward? CreateRewardForRoundResult(TestYourLuckRoundResult result) =>
        result is TestYourLuckRoundResult.Bomb or TestYourLuckRoundResult.Error
            || CurrentStreakTuningDataItem?.rewardInfo?[result - TestYourLuckRoundResult.Reward1] is not { } reward
            ? null
            : Create(reward.Key, reward.Value);
}

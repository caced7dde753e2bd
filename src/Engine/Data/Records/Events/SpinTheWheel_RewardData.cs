using MarzelMatch.Data;

/// <summary>What hangs on the wheel at the fair.</summary>
[ProtoDerivedFromData(925)]
public class SpinTheWheel_RewardData : BaseEvent_RewardData
{
    private const string JackpotSetting = "spin_the_wheel_override_jackpot_coin_amount";

    /// <summary>The biggest prize, which is one, then what is worth little, more, and much. Saved games know them by their numbers here.</summary>
    [Field(1)] public RewardTierInfo[]? tiers { get; set; }

    /// <summary>Of the first wheel.</summary>
    public int JackpotAmount => (int)JXProtoDatabase.GetSetting(JackpotSetting) is > 0 and var other ? other : tiers?[0].rewardInfos?[0].Value ?? 0;
}

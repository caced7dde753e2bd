using MarzelMatch.Data;

/// <summary>What levels bring for the wheel at the fair, and how its biggest prize grows.</summary>
[ProtoDerivedFromData(923)]
public class SpinTheWheel_ScoreData : BaseEvent_ScoreData
{
    private const string JackpotScalingSetting = "spin_the_wheel_override_jackpot_scaling_factor_perc";

    /// <summary>For a win at the first try, the second, and so on; all later ones bring what the last does.</summary>
    [Field(1)] public int[]? energyGumsRewardAmount { get; set; }

    /// <summary>By so many percent with each one that is won.</summary>
    [Field(2)] public float jackpotScalingFactorPercent { get; set; }

    public double JackpotScalingFactor =>
        1 + (JXProtoDatabase.GetSetting(JackpotScalingSetting) is var other && (float)other > 0 ? (float)other : jackpotScalingFactorPercent) / 100.0;
}

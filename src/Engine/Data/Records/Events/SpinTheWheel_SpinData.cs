using MarzelMatch.Data;

/// <summary>What a turn of the wheel costs.</summary>
[ProtoDerivedFromData(924)]
public class SpinTheWheel_SpinData : ProtoData
{
    private const string CostScalingSetting = "spin_the_wheel_override_cost_scaling_factor_perc";

    /// <summary>The first turn of a full wheel, the second, up to the tenth and last.</summary>
    [Field(1)] public int[]? costsToSpin { get; set; }

    /// <summary>So many percent more with each wheel that is hung anew.</summary>
    [Field(2)] public float costScalingFactorPercent { get; set; }

    public double CostScalingFactor =>
        1 + (JXProtoDatabase.GetSetting(CostScalingSetting) is var other && (float)other > 0 ? (float)other : costScalingFactorPercent) / 100.0;
}

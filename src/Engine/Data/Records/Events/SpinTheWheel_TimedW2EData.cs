/*
 * Extends the clip data of events with an amount of energy gums and a pause between clips, and
 * overrides the base's default ids for the setting, the statistics and the ad placement.
 */
using MarzelMatch.Data;

/// <summary>Some tickets for a clip, every now and then.</summary>
[ProtoDerivedFromData(926, typeof(BaseEvent_W2EData))]
public class SpinTheWheel_TimedW2EData : BaseEvent_W2EData
{
    private const string kDefaultEnabledSettingId = "spin_the_wheel_override_timed_w2e_enabled";
    private const string kW2EEnergyGumsAmountSettingId = "spin_the_wheel_override_timed_w2e_points";

    [Field(50)] public int energyGumsAmount { get; set; }

    /// <summary>Seconds between two clips.</summary>
    [Field(51)] public long w2eTimerCooldown { get; set; }

    /// <summary>
    /// A setting above 0 wins over the record: with 5 there and 3 in energyGumsAmount it gives 5,
    /// with 0 or less there it gives 3.
    /// </summary>
    public int EnergyGumsAmount => (int)JXProtoDatabase.GetSetting(kW2EEnergyGumsAmountSettingId) is > 0 and var other ? other : energyGumsAmount;

    public override string DefaultEnabledSettingId => kDefaultEnabledSettingId;
    public override string DefaultStatKingdom => "spin_the_wheel";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
    public override bool UsesLTP => false;
}

/*
 * Reward tiers whose override setting is named by the record itself; its id is empty unless the
 * data fills it.
 */
using MarzelMatch.Data;

[ProtoDerivedFromData(841)]
public class MiniEvent_RewardData : EventTierData
{
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideGatherAmountSetting { get; set; } = "";

    public override string OverrideSettingId => overrideGatherAmountSetting;
}

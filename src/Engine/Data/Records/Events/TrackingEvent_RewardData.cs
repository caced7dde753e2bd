using MarzelMatch.Data;

/// <summary>The boxes of an event, and what lies in them: one of several things.</summary>
[ProtoDerivedFromData(862)]
public class TrackingEvent_RewardData : EventTierData
{
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideGatherAmountSetting { get; set; } = "";

    public override string OverrideSettingId => overrideGatherAmountSetting;
}

using MarzelMatch.Data;

/// <summary>A progressive daily reward; its remotely tuned values are entries of comma-separated lists.</summary>
[ProtoDerivedFromData(400)]
public class ProtoProgressiveRewards : ProtoData
{
    [Field(2)] public int defaultLevelRequirement { get; set; }
    [Field(3)] public int defaultNumReward { get; set; }
    [Field(4)] public int defaultCountDownTimer { get; set; }
    [Field(5), StringReferenceValidator("Dialogs")] public string? rewardHeader { get; set; }
    [Field(6), StringReferenceValidator("Dialogs")] public string? youJustGotMessage { get; set; }
    [Field(7), StringReferenceValidator("Dialogs")] public string? comeBackMessage { get; set; }
    [Field(8)] public int qrtIndex { get; set; }
}

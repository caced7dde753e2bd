using MarzelMatch.Data;

/// <summary>
/// An event that comes round again: who may join it, and which records say how it looks, what it counts and what it pays. When it runs, the calendar says.
/// </summary>
[ProtoDerivedFromData(801)]
public class ProtoEventInstance : ProtoData
{
    /// <summary>In whose list it stands. Each kind of event has one, such as "StreakEventInstanceScheduler".</summary>
    [Field(1)] public string schedule { get; set; } = "";
    [Field(2)] public EScheduleState state { get; set; }

    /// <summary>For an event that no calendar knows: a date and time in UTC, with "Z" behind it.</summary>
    [Field(3)] public string startTimestamp { get; set; } = "";
    [Field(4)] public long duration { get; set; } // seconds

    /// <summary>The level that must have been completed.</summary>
    [Field(5)] public int levelUnlock { get; set; }

    /// <summary>The bundle that holds its content; empty when it came with the program.</summary>
    [Field(6)] public string DLCScopeId { get; set; } = "";

    /// <summary>The setting that says which events of the kind are on: "all", or the name of one.</summary>
    [Field(7), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string activateSettingId { get; set; } = "";
    [Field(8), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideStartTimeSettingId { get; set; } = "";
    [Field(9), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideDurationSettingId { get; set; } = "";
    [Field(10), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideLevelLockSettingId { get; set; } = "";

    [Field(11), ProtoIdReferenceValidator(typeof(BaseEvent_UIData))] public string uiDataId { get; set; } = "";
    [Field(12), ProtoIdReferenceValidator(typeof(BaseEvent_ScoreData))] public string scoreDataId { get; set; } = "";
    [Field(13), ProtoIdReferenceValidator(typeof(BaseEvent_RewardData))] public string rewardDataId { get; set; } = "";
    [Field(14), ProtoIdReferenceValidator(typeof(BaseEvent_W2EData))] public string w2eDataId { get; set; } = "";
    [Field(15), ProtoIdReferenceValidator(typeof(BaseEvent_TrackingData))] public string trackingDataId { get; set; } = "";
    [Field(20), ProtoIdReferenceValidator(typeof(SpinTheWheel_SpinData))] public string spinDataId { get; set; } = "";

    /// <summary>Settings that can name other records than those above.</summary>
    [Field(16), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideScoreSettingId { get; set; } = "";
    [Field(17), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideRewardSettingId { get; set; } = "";
    [Field(21), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideUiSettingId { get; set; } = "";
    [Field(22), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideW2eSettingId { get; set; } = "";
    [Field(23), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideTrackingSettingId { get; set; } = "";

    /// <summary>For whom it is; for everybody without one.</summary>
    [Field(19)] public ProtoExpression? requirements { get; set; }

    /// <summary>It goes on for ten years.</summary>
    [Field(18)] public bool isPermanent { get; set; }
}

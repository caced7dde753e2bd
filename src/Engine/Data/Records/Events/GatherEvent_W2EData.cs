using MarzelMatch.Data;

/// <summary>A clip after a level adds to an event's counter.</summary>
[ProtoDerivedFromData(845, typeof(BaseEvent_W2EData))]
public class GatherEvent_W2EData : BaseEvent_W2EData
{
    [Field(50)] public int rewardAmountOnWin { get; set; }
    [Field(51)] public int rewardAmountOnLoss { get; set; }

    // On the event's own page, so often a day

    /// <summary>Seconds between two clips.</summary>
    [Field(52)] public int timerCooldown { get; set; }

    /// <summary>For the first clip of the day, the second, and so on. "points" add to the event's counter.</summary>
    [Field(53)] public KeyValuePair<string, int>[]? timerRewards { get; set; }

    /// <summary>The setting that switches it on; without one, that of the clip after a level.</summary>
    [Field(55), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string timerEnabledSettingId { get; set; } = "";

    /// <summary>The setting that lets who has left the game hear of the next clip.</summary>
    [Field(56), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string LocalNotifEnabledSettingId { get; set; } = "";

    /// <summary>What he hears then.</summary>
    [Field(54), StringReferenceValidator("Dialogs")] public string timerNotification { get; set; } = "";

    public bool IsTimerEnabled => timerEnabledSettingId == "" ? Enabled : JXProtoDatabase.GetSetting(timerEnabledSettingId);
    public bool LocalNotifEnabled => LocalNotifEnabledSettingId != "" && (bool)JXProtoDatabase.GetSetting(LocalNotifEnabledSettingId);

    public override string DefaultStatKingdom => "gather_event";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
}

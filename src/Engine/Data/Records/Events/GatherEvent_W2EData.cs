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

    /// <summary>Says that the next clip is there, for who has left the game. Empty: nobody says it.</summary>
    [Field(54), StringReferenceValidator("Dialogs")] public string timerNotification { get; set; } = "";

    public override string DefaultStatKingdom => "gather_event";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
}

using MarzelMatch.Data;

/// <summary>A clip after a level adds to an event's counter.</summary>
[ProtoDerivedFromData(845, typeof(BaseEvent_W2EData))]
public class GatherEvent_W2EData : BaseEvent_W2EData
{
    [Field(50)] public int rewardAmountOnWin { get; set; }
    [Field(51)] public int rewardAmountOnLoss { get; set; }

    public override string DefaultStatKingdom => "gather_event";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
}

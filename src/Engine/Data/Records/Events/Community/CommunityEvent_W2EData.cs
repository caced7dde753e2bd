using MarzelMatch.Data;

/// <summary>More points after a level, for a clip.</summary>
[ProtoDerivedFromData(848, typeof(BaseEvent_W2EData))]
public class CommunityEvent_W2EData : BaseEvent_W2EData
{
    /// <summary>A number for each sort of team; the last holds for all further ones.</summary>
    [Field(50)] public int[] rewardAmountOnWin { get; set; } = [];

    [Field(51)] public int rewardAmountOnLoss { get; set; }

    public override string DefaultEnabledSettingId => "community_event_w2e_enabled";
    public override string DefaultStatKingdom => "community_event";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
    public override bool UsesLTP => false;
}

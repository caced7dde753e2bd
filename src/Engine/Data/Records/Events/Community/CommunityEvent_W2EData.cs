using MarzelMatch.Data;

/// <summary>More points after a level, for a clip.</summary>
[ProtoDerivedFromData(848, typeof(BaseEvent_W2EData))]
public class CommunityEvent_W2EData : BaseEvent_W2EData
{
    private const string ValueSetting = "community_event_w2e_badgevalue_override";

    /// <summary>A number for each sort of team; the last holds for all further ones.</summary>
    [Field(50)] public int[] rewardAmountOnWinV1 { get; set; } = [];

    /// <summary>Those that hold instead when the publisher says "community_w2e_v2".</summary>
    [Field(52)] public int[] rewardAmountOnWinV2 { get; set; } = [];

    [Field(51)] public int rewardAmountOnLoss { get; set; }

    public int[] RewardAmountOnWin => JXProtoDatabase.GetSetting(ValueSetting) == "community_w2e_v2" ? rewardAmountOnWinV2 : rewardAmountOnWinV1;

    public override string DefaultEnabledSettingId => "community_event_w2e_enabled";
    public override string DefaultStatKingdom => "community_event";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
    public override bool UsesLTP => false;
}

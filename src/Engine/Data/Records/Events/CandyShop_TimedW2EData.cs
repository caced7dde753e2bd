using MarzelMatch.Data;

/// <summary>Some sweets for a clip, every now and then.</summary>
[ProtoDerivedFromData(892, typeof(BaseEvent_W2EData))]
public class CandyShop_TimedW2EData : BaseEvent_W2EData
{
    private const string kDefaultEnabledSettingId = "candy_shop_w2e_enabled";

    [Field(50)] public int CandyAmount { get; set; }

    /// <summary>Seconds between two clips.</summary>
    [Field(51)] public long Cooldown { get; set; }

    public override string DefaultEnabledSettingId => kDefaultEnabledSettingId;
    public override string DefaultStatKingdom => "candyman_shop";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
    public override bool UsesLTP => false;
}

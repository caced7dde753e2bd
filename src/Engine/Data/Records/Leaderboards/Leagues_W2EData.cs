using MarzelMatch.Data;

/// <summary>What a clip after a level brings.</summary>
[ProtoDerivedFromData(8472, typeof(BaseEvent_W2EData))]
public sealed class Leagues_W2EData : BaseEvent_W2EData
{
    private const string kDefaultEnabledSettingId = "leagues_master_w2e_enabled";
    private const string w2eFrequencyCapSettingId = "leagues_master_W2E_count_2x";
    private const string LossSetting = "leagues_master_level_loss_amount";

    /// <summary>So many times the level's points count.</summary>
    [Field(50)] public int RewardAmountOnWin { get; set; }

    public override string DefaultEnabledSettingId => kDefaultEnabledSettingId;
    public override string DefaultStatKingdom => "leagues";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
    public override int FrequencyCap => JXProtoDatabase.GetSetting(w2eFrequencyCapSettingId);
    public override bool UsesLTP => false;

    /// <summary>Points.</summary>
    public static int RewardAmountOnLoss => JXProtoDatabase.GetSetting(LossSetting);
}

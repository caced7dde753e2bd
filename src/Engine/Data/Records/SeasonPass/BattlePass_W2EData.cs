using MarzelMatch.Data;

/// <summary>Seeds for a clip after a level.</summary>
[ProtoDerivedFromData(894, typeof(BaseEvent_W2EData))]
public class BattlePass_W2EData : BaseEvent_W2EData
{
    private const string kDefaultEnabledSettingId = "battlepass_master_w2e_enabled";
    private const string WinSetting = "battlepass_master_postwin_w2e_value";
    private const string LossSetting = "battlepass_master_postloss_w2e_value";

    public override string DefaultEnabledSettingId => kDefaultEnabledSettingId;
    public override string DefaultStatKingdom => "BattlePass_event";
    public override string DefaultAdPlacementId => "rewardedvideo_collections";
    public override bool UsesLTP => false;

    public static int RewardAmountOnWin => JXProtoDatabase.GetSetting(WinSetting);
    public static int RewardAmountOnLoss => JXProtoDatabase.GetSetting(LossSetting);
}

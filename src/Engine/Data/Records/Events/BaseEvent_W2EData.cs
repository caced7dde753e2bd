using MarzelMatch.Data;

/// <summary>An event's offer to watch a clip: to whom it is made, and how often.</summary>
[ProtoDerivedFromData(803)]
public class BaseEvent_W2EData : ProtoData
{
    protected const string kDefaultStatKingdom = "events";
    protected const string kDefaultAdPlacementId = "rewardedvideo_OOL";

    /// <summary>The setting that switches it on.</summary>
    [Field(1), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string EnabledSettingId { get; set; } = "";
    [Field(2)] public int levelLock { get; set; }

    /// <summary>Clips a day.</summary>
    [Field(3)] public int frequencyCap { get; set; }
    [Field(4)] public int decileLevel { get; set; }
    [Field(5)] public string statKingdom { get; set; } = "";
    [Field(6)] public string adPlacementId { get; set; } = "";

    /// <summary>Only for who is unlikely to pay.</summary>
    [Field(7)] public bool usesLTP { get; set; }

    public virtual string DefaultEnabledSettingId => "";
    public virtual string DefaultStatKingdom => kDefaultStatKingdom;
    public virtual string DefaultAdPlacementId => kDefaultAdPlacementId;
    public virtual int FrequencyCap => frequencyCap;
    public virtual bool UsesLTP => usesLTP;

    public bool Enabled => JXProtoDatabase.GetSetting(EnabledSettingId != "" ? EnabledSettingId : DefaultEnabledSettingId);
    public int LevelLock => levelLock;
    public int DecileLevel => decileLevel;
    public string StatKingdom => statKingdom != "" ? statKingdom : DefaultStatKingdom;
    public string AdPlacementId => adPlacementId != "" ? adPlacementId : DefaultAdPlacementId;
}

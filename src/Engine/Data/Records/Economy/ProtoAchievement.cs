using MarzelMatch.Data;

/// <summary>Something a player may be proud of. How far he is, an expression over the counted flags tells.</summary>
[ProtoDerivedFromData(760)]
public class ProtoAchievement : ProtoData
{
    [Field(1), NoEffect("there is no telephone with a list of feats")] public string? gameCenterId { get; set; }
    [Field(2), NoEffect("there is no telephone with a list of feats")] public string? googlePlayId { get; set; }
    [Field(3), NoEffect("there is no telephone with a list of feats")] public string? googlePlayIdProduction { get; set; }
    [Field(4)] public string? icon { get; set; }
    [Field(5)] public ProtoExpression? progress { get; set; }
    [Field(6)] public int steps { get; set; }
    [Field(7)] public int levelUnlock { get; set; }
    [Field(8), ProtoIdReferenceValidator(typeof(ProtoInventoryItem))] public string? AchievementRewardItem { get; set; }
    [Field(9)] public int NumItemsToReward { get; set; }
}

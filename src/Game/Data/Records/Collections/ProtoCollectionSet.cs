using MarzelMatch.Data;

/// <summary>A set of collection cards.</summary>
[ProtoDerivedFromData(472)]
public class ProtoCollectionSet : ProtoData
{
    [Field(10)] public string? levelLock { get; set; }
    [Field(20)] public CompletionBonusType completionBonus { get; set; }
    [Field(30)] public string? completionBonusData { get; set; }
    [Field(40)] public int homeRegion { get; set; }
    [Field(100)] public string[]? cardsID { get; set; }
}

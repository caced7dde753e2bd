using MarzelMatch.Data;

/// <summary>An inventory item.</summary>
[ProtoDerivedFromData(110)]
public class ProtoInventoryItem : ProtoData
{
    [Field(3), ProtoIdArrayReferenceValidator(typeof(ProtoInventoryItem))] public KeyValuePair<string, int>[]? purchaseCosts { get; set; }
    [Field(9)] public int levelUnlock { get; set; }
    [Field(15), IconReferenceValidator] public string? icon { get; set; }
    [Field(19)] public string? source1 { get; set; }
    [Field(20)] public string? source2 { get; set; }
    [Field(21)] public string? source3 { get; set; }
    [Field(24)] public int sellPrice { get; set; }
    [Field(25)] public int hardCashPrice { get; set; }
    [Field(49)] public int maxInventoryCount { get; set; }
}

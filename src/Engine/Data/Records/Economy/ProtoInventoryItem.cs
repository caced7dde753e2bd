/*
 * Holds an inventory item as plain data, to which power-ups, packages and kinds of reward refer by
 * id. Only icon and maxInventoryCount carry no mark of being without effect.
 */
using MarzelMatch.Data;

/// <summary>An inventory item.</summary>
[ProtoDerivedFromData(110)]
public class ProtoInventoryItem : ProtoData
{
    /// <summary>
    /// Costs are counted in records of this same type, whose ids are the keys; null when none are
    /// given.
    /// </summary>
    [Field(3), ProtoIdArrayReferenceValidator(
        typeof(ProtoInventoryItem)), NoEffect("things have their prices where they are sold")]
    public KeyValuePair<string, int>[]? purchaseCosts { get; set; }
    [Field(9), NoEffect] public int levelUnlock { get; set; }
    [Field(15), IconReferenceValidator] public string? icon { get; set; }
    [Field(19), NoEffect] public string? source1 { get; set; }
    [Field(20), NoEffect] public string? source2 { get; set; }
    [Field(21), NoEffect] public string? source3 { get; set; }
    [Field(24), NoEffect("things have their prices where they are sold")] public int sellPrice { get; set; }
    [Field(25), NoEffect("things have their prices where they are sold")] public int hardCashPrice { get; set; }
    [Field(49)] public int maxInventoryCount { get; set; }
}

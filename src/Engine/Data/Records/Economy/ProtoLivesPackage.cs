/*
 * Describes a package of lives as plain data: its picture, amounts, discount and the expression
 * that limits when it is active.
 */
using MarzelMatch.Data;

/// <summary>A package of lives.</summary>
[ProtoDerivedFromData(133)]
public class ProtoLivesPackage : ProtoData
{
    [Field(2)] public string? itemCode { get; set; }
    [Field(9), IconReferenceValidator] public string? icon { get; set; }
    [Field(10)] public bool showToUser { get; set; }
    /// <summary>
    /// Keys are ids of inventory items. Unlike a dictionary, the array keeps their order and can
    /// hold an id twice.
    /// </summary>
    [Field(11), ProtoIdArrayReferenceValidator(typeof(ProtoInventoryItem))] public KeyValuePair<string, int>[]? currencyAmounts { get; set; }
    [Field(12)] public int percentOff { get; set; }
    [Field(20)] public ProtoExpression? customRequirementsToBeActive { get; set; }
    [Field(21)] public int qrtPriceIndex { get; set; }
    [Field(22)] public bool trackAsStarterPack { get; set; }
    [Field(23)] public string? repeatBuyerReplacement { get; set; }
}

/*
 * Describes a package of soft currency as plain data, much like ProtoLivesPackage. Here, though,
 * showToUser, percentOff and repeatBuyerReplacement are marked as without effect, and field 21 is
 * another value, so the two records can't be exchanged.
 */
using MarzelMatch.Data;

/// <summary>A package of soft currency offered for sale.</summary>
[ProtoDerivedFromData(131)]
public class ProtoSoftCurrency : ProtoData
{
    [Field(2)] public string? itemCode { get; set; }
    [Field(9), IconReferenceValidator] public string? icon { get; set; }
    [Field(10), NoEffect] public bool showToUser { get; set; }
    [Field(11), ProtoIdArrayReferenceValidator(typeof(ProtoInventoryItem))] public KeyValuePair<string, int>[]? currencyAmounts { get; set; }
    [Field(12), NoEffect] public int percentOff { get; set; }
    [Field(20)] public ProtoExpression? customRequirementsToBeActive { get; set; }
    [Field(21), NoEffect] public int value { get; set; }
    [Field(22)] public bool trackAsStarterPack { get; set; }
    [Field(23), NoEffect("TargetedIAP chooses for those who have bought before")] public string? repeatBuyerReplacement { get; set; }
}

using MarzelMatch.Data;

/// <summary>A package sold through an in-app purchase.</summary>
[ProtoDerivedFromData(214)]
public class ProtoInAppPurchase : ProtoData
{
    [Field(2)] public string? itemCode { get; set; }
    [Field(9)] public string? icon { get; set; }
    [Field(10)] public bool showToUser { get; set; }
    [Field(11)] public KeyValuePair<string, int>[]? currencyAmounts { get; set; }
    [Field(12)] public int percentOff { get; set; } // discount in percent
    [Field(20)] public ProtoExpression? customRequirementsToBeActive { get; set; }
    [Field(21)] public int value { get; set; }
    [Field(22)] public bool trackAsStarterPack { get; set; }
    [Field(23), NoEffect("TargetedIAP chooses for those who have bought before")] public string? repeatBuyerReplacement { get; set; }
    [Field(24), NoEffect("OriginalPrice says what it cost")] public string? OldPriceFactor { get; set; } // decimal number as text
    [Field(25)] public string? OriginalPrice { get; set; } // decimal number as text
    [Field(26)] public string? LocaleKey { get; set; }

    /// <summary>It may be for some players only, or for some days.</summary>
    public bool IsOffered => customRequirementsToBeActive.EvaluateOrDefault(true);
}

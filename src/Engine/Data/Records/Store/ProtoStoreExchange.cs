using MarzelMatch.Data;

/// <summary>A store exchange between pack variants.</summary>
[ProtoDerivedFromData(540)]
public class ProtoStoreExchange : ProtoData
{
    [Field(2), NoEffect("the setting gold_exchange_ with its id chooses")] public int storePackVariant { get; set; }
    [Field(3)] public string[]? packsForVariants { get; set; }

    /// <summary>That of its variant; null when it leads nowhere.</summary>
    public ProtoInAppPurchase? Package =>
        packsForVariants is { Length: > 0 } packages
            ? JXProtoDatabase.GetDataByTypeAndId<ProtoInAppPurchase>(packages[Math.Clamp(GetVariant() - 1, 0, packages.Length - 1)])
            : null;

    public int GetVariant() => JXProtoDatabase.GetSetting("gold_exchange_" + id);
}

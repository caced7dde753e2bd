using MarzelMatch.Data;

/// <summary>A store exchange between pack variants.</summary>
[ProtoDerivedFromData(540)]
public class ProtoStoreExchange : ProtoData
{
    [Field(2)] public int storePackVariant { get; set; }
    [Field(3)] public string[]? packsForVariants { get; set; }

    public int GetVariant() => JXProtoDatabase.GetSetting("gold_exchange_" + id);
}

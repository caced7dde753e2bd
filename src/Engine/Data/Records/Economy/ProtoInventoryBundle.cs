using MarzelMatch.Data;

/// <summary>A bundle of power-ups and goods.</summary>
[ProtoDerivedFromData(127)]
public class ProtoInventoryBundle : ProtoData
{
    [Field(2)] public KeyValuePair<string, int>[]? powerupAmounts { get; set; }
    [Field(3)] public KeyValuePair<string, int>[]? goodsAmounts { get; set; }
}

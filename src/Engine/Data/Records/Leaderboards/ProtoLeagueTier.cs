using MarzelMatch.Data;

/// <summary>One league tier.</summary>
[ProtoDerivedFromData(704)]
public class ProtoLeagueTier : ProtoData
{
    [Field(2)] public int tier { get; set; }
    [Field(3)] public string? tierNameLocKey { get; set; }
    [Field(4)] public int promotionMaxRank { get; set; }
    [Field(5)] public int demotionMinRank { get; set; }
    [Field(6)] public string? tierIcon { get; set; }

    /// <param name="rank">0 for the first.</param>
    public bool Promotes(int rank) => rank < promotionMaxRank;

    /// <inheritdoc cref="Promotes"/>
    public bool Demotes(int rank) => rank + 1 >= demotionMinRank;
}

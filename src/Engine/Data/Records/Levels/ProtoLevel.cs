using MarzelMatch.Data;

/// <summary>A level of the player, reached by experience. The data lists them ascending.</summary>
[ProtoDerivedFromData(111)]
public class ProtoLevel : ProtoData
{
    [Field(2)] public int level { get; set; }
    [Field(3), ProtoValidateNonNegativeInt32] public int xpRequirement { get; set; }
    [Field(4)] public int desiredMins { get; set; }
    [Field(5)] public int coinsPerCrown { get; set; }
    [Field(6)] public int marketItemLevelReveal { get; set; }
    [Field(7)] public int crateSize { get; set; }
}

using MarzelMatch.Data;

/// <summary>A level of the player, reached by experience. The data lists them ascending.</summary>
[ProtoDerivedFromData(111)]
public class ProtoLevel : ProtoData
{
    [Field(2)] public int level { get; set; }
    [Field(3), ProtoValidateNonNegativeInt32] public int xpRequirement { get; set; }
    [Field(4), NoEffect("only xpRequirement counts")] public int desiredMins { get; set; }
    [Field(5), NoEffect("only xpRequirement counts")] public int coinsPerCrown { get; set; }
    [Field(6), NoEffect("only xpRequirement counts")] public int marketItemLevelReveal { get; set; }
    [Field(7), NoEffect("only xpRequirement counts")] public int crateSize { get; set; }

    /// <summary>All of them; null before there is a database.</summary>
    public static ProtoLevel[]? getLevels() => JXProtoDatabase.GetDataByType<ProtoLevel>(true)?.Values.ToArray();
}

using MarzelMatch.Data;

/// <summary>A table of loot drops.</summary>
[ProtoDerivedFromData(597)]
public class ProtoLootTable : ProtoData
{
    [Field(2)] public ProtoLootDrop[] drops { get; set; } = [];
}

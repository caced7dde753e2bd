using MarzelMatch.Data;

/// <summary>One possible drop of a loot table. Drops of one exclusive group share a roll; those of a common group come together.</summary>
public class ProtoLootDrop
{
    [Field(1)] public string? currencyItem { get; set; }
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoSocketItem))] public string? socketItem { get; set; }
    [Field(3), ProtoIdReferenceValidator(typeof(ProtoPowerup))] public string? powerup { get; set; }
    [Field(4)] public bool infiniteLife { get; set; }
    [Field(5)] public int amount { get; set; }
    [Field(6)] public float dropRate { get; set; } // chance from 0 to 1
    [Field(7)] public string? xorGroup { get; set; } // exclusive group; none for an independent drop
    [Field(8)] public ProtoExpression? requirements { get; set; }
    [Field(9)] public string? commonGroup { get; set; }
}

using MarzelMatch.Data;

/// <summary>A power-up bought with gears on the order board.</summary>
[ProtoDerivedFromData(757)]
public class ProtoOrderBoardPowerup : ProtoData
{
    [Field(2), NoEffect("its texts go by its place in the list")] public string? name { get; set; }
    [Field(3)] public string? powerupId { get; set; }
    [Field(4)] public int gearsRequired { get; set; }
    [Field(5)] public int freePlaysAvailable { get; set; }
}

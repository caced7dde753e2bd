using MarzelMatch.Data;

/// <summary>Trophies won for a rank in the squad race.</summary>
[ProtoDerivedFromData(746)]
public class ProtoSquadsRaceTrophies : ProtoData
{
    [Field(2), NoEffect("the id says the place")] public int rank { get; set; }
    [Field(3)] public int trophiesWon { get; set; }
}

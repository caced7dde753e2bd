using MarzelMatch.Data;

/// <summary>A goal of the super cannon.</summary>
[ProtoDerivedFromData(750)]
public class ProtoRorevUverSuperCannonGoalData : ProtoData
{
    [Field(2)] public string? fruit { get; set; }
    [Field(3)] public int points { get; set; }
}

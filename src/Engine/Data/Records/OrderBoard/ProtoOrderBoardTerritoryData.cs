using MarzelMatch.Data;

/// <summary>A territory of the order board spanning a range of levels.</summary>
[ProtoDerivedFromData(733)]
public class ProtoOrderBoardTerritoryData : ProtoData
{
    [Field(2)] public string? territory { get; set; }
    [Field(3)] public int startLevel { get; set; }
    [Field(4)] public int endLevel { get; set; }
    [Field(5)] public string? locTerritoryNameKey { get; set; }
    [Field(6)] public string? monumentIcon { get; set; }
    [Field(7)] public bool isClawback { get; set; }
    [Field(8)] public string? regionIcon { get; set; }
}

using MarzelMatch.Data;

/// <summary>An order card.</summary>
[ProtoDerivedFromData(736)]
public class ProtoOrderBoardOrder : ProtoData
{
    [Field(1)] public string? orderID { get; set; }
    [Field(2)] public string? orderType { get; set; }
    [Field(3)] public string? cost { get; set; } // integer as text
    [Field(5)] public string? flavor_text { get; set; }
    [Field(6), IconReferenceValidator] public string? orderIcon { get; set; }
    [Field(7)] public string? socketID { get; set; }
    [Field(8)] public string? cumulativeCxp { get; set; } // integer as text
}

using MarzelMatch.Data;

/// <summary>A conversation shown when enough progress is made.</summary>
[ProtoDerivedFromData(738)]
public class ProtoOrderBoardConvo : ProtoData
{
    [Field(2)] public string? convoID { get; set; }
    [Field(3)] public string? progressNeeded { get; set; }
}

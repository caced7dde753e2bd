using MarzelMatch.Data;

/// <summary>A named puzzle difficulty.</summary>
[ProtoDerivedFromData(630)]
public class ProtoPuzzleDifficulty : ProtoData
{
    [Field(2)] public string? difficulty { get; set; }
}

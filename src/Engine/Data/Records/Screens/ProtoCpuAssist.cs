using MarzelMatch.Data;

/// <summary>A number that tunes how the board helps the player.</summary>
[ProtoDerivedFromData(340)]
public class ProtoCpuAssist : ProtoData
{
    [Field(10)] public int value { get; set; }
    [Field(40)] public string? comment { get; set; }
}

using MarzelMatch.Data;

/// <summary>The tuning of the streak game.</summary>
[ProtoDerivedFromData(754)]
public class ProtoTestYourLuckTuningData : ProtoData
{
    [Field(2)] public ProtoTestYourLuckTuningDataItem[]? tuning { get; set; }
}

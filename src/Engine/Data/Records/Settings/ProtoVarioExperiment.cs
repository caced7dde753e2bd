using MarzelMatch.Data;

/// <summary>An experiment of the experiments service.</summary>
[ProtoDerivedFromData(355)]
public class ProtoVarioExperiment : ProtoData
{
    [Field(16)] public string? defaultValue { get; set; }
    [Field(17)] public bool pullSeparately { get; set; }
    [Field(18)] public bool schedulerAutomationEnabled { get; set; }
    [Field(19)] public string? schedulerAutomationTimeConfiguration { get; set; }
}

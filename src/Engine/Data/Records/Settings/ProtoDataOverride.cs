using MarzelMatch.Data;

/// <summary>Says which field of which record an experiment changes, and how.</summary>
[ProtoDerivedFromData(318)]
[ProtoSkipOverrideCodeGen]
public class ProtoDataOverride : ProtoData
{
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoVarioExperiment))] public string? experimentName { get; set; } // experiment that activates the override
    [Field(3)] public string? variableName { get; set; } // experiment variable whose value is applied
    [Field(4), ProtoIdReferenceValidator] public string? protoObjectId { get; set; }
    [Field(5)] public string? overrideFieldIndex { get; set; } // path of the field, beginning with the kind of record
    [Field(6)] public KeyValuePair<string, string>[]? overrideKeyValuePairs { get; set; }
    [Field(7)] public OverrideType overrideType { get; set; }
    [Field(8)] public ProtoExpression? customOverrideExpression { get; set; }
    [Field(9)] public bool schedulerAutomationEnabled { get; set; }

    /// <summary>The value of the first pair with that key.</summary>
    public string? GetValueForString(string key) => overrideKeyValuePairs!.FirstOrDefault(pair => pair.Key == key).Value;
}

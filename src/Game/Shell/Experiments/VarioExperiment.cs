using Orvane.Qkit.Services.Vario;

/// <summary>What an experiment is for this player.</summary>
public sealed class VarioExperiment(string? experimentName, string? variant, Dictionary<string, string>? variables, string? payload)
{
    public VarioExperiment(VarioAssignmentResult assignment) : this(assignment.Experiment, assignment.Variant, assignment.Variables, assignment.Payload)
    {
    }

    /// <summary>As it was stored.</summary>
    public VarioExperiment(JsonMap data) : this(
        OrvaneUtil.GetOrDefault(data, nameof(experimentName), null), OrvaneUtil.GetOrDefault(data, nameof(variant), null), ReadVariables(data),
        OrvaneUtil.GetOrDefault(data, nameof(payload), null))
    {
    }

    public string? ExperimentName { get; } = experimentName;
    public string? Variant { get; } = variant;

    /// <summary>Null as long as there is only the default.</summary>
    public Dictionary<string, string>? Variables { get; } = variables;

    public JsonMap SerializableData => new()
    {
        [nameof(experimentName)] = ExperimentName!,
        [nameof(variant)] = Variant!,
        [nameof(variables)] = Variables?.ToDictionary(static pair => pair.Key, static pair => (object)pair.Value)!,
        [nameof(payload)] = payload!,
    };

    private static Dictionary<string, string>? ReadVariables(JsonMap data) =>
        data.GetValueOrDefault(nameof(variables)) is JsonMap map
            ? map.Keys.ToDictionary(static name => name, name => OrvaneUtil.GetOrDefault(map, name, "")!)
            : null;
}

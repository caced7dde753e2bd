/*
 * Holds one event for VarioService.LogEvents, which needs an experiment and a payload.
 */
namespace Orvane.Qkit.Services.Vario;

/// <summary>A player has seen a variant, or reached what it was about.</summary>
public sealed class VarioEvent
{
    public VarioEvent(string? experiment, VarioEventType type, string? payload, Dictionary<string, string>? attributes)
    {
        // Both checks run even if the first fails. After a failure nothing is set, and Type stays
        // at View, its zero value.
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(experiment, "experiment");
        checks.NotNullOrEmpty(payload, "payload");
        if (!checks.IsSuccessful) return;
        Experiment = experiment;
        Type = type;
        Payload = payload;
        Attributes = attributes;
    }

    public string? Experiment { get; }
    public VarioEventType Type { get; }
    public string? Payload { get; }
    public Dictionary<string, string>? Attributes { get; }
}

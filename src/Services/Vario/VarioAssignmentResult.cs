namespace Orvane.Qkit.Services.Vario;

/// <summary>Which variant of an experiment a player has, and what that variant sets.</summary>
public sealed class VarioAssignmentResult : Result<AssignmentError>
{
    public VarioAssignmentResult(string? experiment, string? variant, Dictionary<string, string>? variables, string? payload) : base(null)
    {
        if (!Preconditions.NotNullOrEmpty(experiment, "experiment") || !Preconditions.NotNullOrEmpty(variant, "variant")
            || !Preconditions.True(payload != "", "payload") || !Preconditions.NotNull(variables, "variables")) return;
        Experiment = experiment;
        Variant = variant;
        Variables = variables;
        Payload = payload;
    }

    public VarioAssignmentResult(ErrorInfo<AssignmentError> errorInfo) : base(errorInfo)
    {
    }

    public string? Experiment { get; }
    public string? Variant { get; }
    public Dictionary<string, string>? Variables { get; }

    /// <summary>To be sent along with events about this experiment.</summary>
    public string? Payload { get; }
}

namespace Orvane.Qkit.Services.Vario;

public sealed class AssignmentsResult : Result<VarioServiceError>
{
    public AssignmentsResult(Dictionary<string, VarioAssignmentResult> assignments) : base(null) => Assignments = assignments;

    public AssignmentsResult(ErrorInfo<VarioServiceError> errorInfo) : base(errorInfo)
    {
    }

    /// <summary>By the experiment's name; each can have failed by itself.</summary>
    public Dictionary<string, VarioAssignmentResult> Assignments { get; } = [];
}

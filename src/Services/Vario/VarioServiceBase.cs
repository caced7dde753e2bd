using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Vario;

/// <inheritdoc/>
public abstract class VarioServiceBase : IVarioService
{
    public abstract Task<AssignmentsResult> Assignments(
        IEnumerable<string>? experiments, Dictionary<string, string>? attributes = null, Qid? user = null, string? clientIp = null, long partitionId = -1);

    public abstract Task<AssignmentsResult> Assignments(
        IEnumerable<string>? experiments, Dictionary<string, string>? attributes, Qid? user, VarioEnvironment environment, bool includeGamewideExperiments,
        string? clientIp = null, long partitionId = -1);

    public abstract Task<LogEventsResult> LogEvents(IEnumerable<VarioEvent>? events, Qid? user = null, string? clientIp = null);
    public abstract Task<LogEventsResult> LogEvents(IEnumerable<VarioEvent>? events, Qid? user, VarioEnvironment environment, string? clientIp = null);
}

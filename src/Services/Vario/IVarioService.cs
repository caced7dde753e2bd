using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Vario;

/// <summary>Experiments: which variant this player has, and what became of it.</summary>
public interface IVarioService
{
    Task<AssignmentsResult> Assignments(
        IEnumerable<string>? experiments, Dictionary<string, string>? attributes = null, Qid? user = null, string? clientIp = null, long partitionId = -1);

    /// <param name="partitionId">Players with the same number get the same variant; -1 for each by himself.</param>
    Task<AssignmentsResult> Assignments(
        IEnumerable<string>? experiments, Dictionary<string, string>? attributes, Qid? user, VarioEnvironment environment, bool includeGamewideExperiments,
        string? clientIp = null, long partitionId = -1);

    Task<LogEventsResult> LogEvents(IEnumerable<VarioEvent>? events, Qid? user = null, string? clientIp = null);
    Task<LogEventsResult> LogEvents(IEnumerable<VarioEvent>? events, Qid? user, VarioEnvironment environment, string? clientIp = null);
}

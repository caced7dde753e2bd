/*
 * Holds either a result for each experiment logged or one error for the whole call, which leaves
 * LoggedEvents empty.
 */
namespace Orvane.Qkit.Services.Vario;

public sealed class LogEventsResult : Result<VarioServiceError>
{
    public LogEventsResult(Dictionary<string, Result<LogEventError>> loggedEvents) : base(null) => LoggedEvents = loggedEvents;

    public LogEventsResult(ErrorInfo<VarioServiceError> errorInfo) : base(errorInfo)
    {
    }

    /// <summary>By the experiment's name.</summary>
    public Dictionary<string, Result<LogEventError>> LoggedEvents { get; } = [];
}

namespace Orvane.Qkit.Services.Track;

/// <summary>What became of each call, in their order.</summary>
public sealed class LogBatchResult
{
    private LogBatchResult(IReadOnlyList<Result<LogBatchCallError>> results) => CallResults = results;

    public IReadOnlyList<Result<LogBatchCallError>> CallResults { get; }

    public static LogBatchResult Success(IReadOnlyList<Result<LogBatchCallError>> results) => new(results);
}

/// <param name="IsRetryable">It may go well another time.</param>
public sealed record LogBatchError(bool IsRetryable);

/// <summary>Other numbers are the publisher's own.</summary>
public enum LogBatchCallError
{
    Unknown = -1,
    InternalError = -2,
}

/// <summary>What became of each event, in their order.</summary>
public sealed class LogEventsResult
{
    private LogEventsResult(IReadOnlyList<Result<TrackEventError>> results) => EventResults = results;

    public IReadOnlyList<Result<TrackEventError>> EventResults { get; }

    public static LogEventsResult Success(IReadOnlyList<Result<TrackEventError>> results) => new(results);
}

/// <param name="IsRetryable">It may go well another time.</param>
public sealed record LogEventsError(bool IsRetryable);

public sealed record TrackEventError(int ErrorCode, string ErrorMsg, bool EventHasBeenLogged)
{
    public static readonly TrackEventError UnknownTrackEventError = new(-1, "unknown error", false);
}

public sealed class TrackMultiResult : Result
{
    public TrackMultiResult(IReadOnlyList<bool> callResults) : base(null) => CallResults = callResults;

    public TrackMultiResult(ErrorInfo error, bool isRetryable) : base(error) => IsRetryable = isRetryable;

    public IReadOnlyList<bool> CallResults { get; } = [];
    public bool IsRetryable { get; }
}

/// <summary>A key by which a message is known again when somebody answers it; null when there is none.</summary>
public sealed class SendKeyResult : Result
{
    public SendKeyResult(string? sendKey) : base(null) => SendKey = sendKey;

    public SendKeyResult(ErrorInfo error) : base(error)
    {
    }

    public string? SendKey { get; }
}

public sealed class AnalyticsFlowResult : Result
{
    public AnalyticsFlowResult(string? analyticsFlow, bool isSandbox) : base(null) => (AnalyticsFlow, IsSandbox) = (analyticsFlow, isSandbox);

    public AnalyticsFlowResult(ErrorInfo error) : base(error)
    {
    }

    public string? AnalyticsFlow { get; }
    public bool IsSandbox { get; }
}

using Orvane.Core.Util;

namespace Orvane.Qkit.Services.Log;

/// <summary>Takes diagnostic events to the publisher.</summary>
public abstract class LogServiceBase
{
    /// <summary>Something is on its way there.</summary>
    public event EventHandler<LogEventArgs<Result>>? BeginLog;

    public Task<Result> Log(string level, JsonMap record)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(level, "level");
        checks.True(record.Count > 0, "record.Count > 0");
        if (!checks.IsSuccessful) return Task.FromResult(Result.Error(null, checks.ErrorMessage));
        var call = Send(level, record);
        BeginLog?.Invoke(this, new(call, "LogService.Log(level, entry)"));
        return call;
    }

    protected abstract Task<Result> Send(string level, JsonMap record);
}

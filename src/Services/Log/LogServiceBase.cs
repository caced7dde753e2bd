using Orvane.Core.Util;

namespace Orvane.Qkit.Services.Log;

/// <summary>Takes diagnostic events to the publisher.</summary>
public abstract class LogServiceBase
{
    /// <summary>Something is on its way there.</summary>
    public event EventHandler<LogEventArgs<Result>>? BeginLog;

    public Task<Result> Log(string level, JsonMap record)
    {
        var call = Send(level, record);
        BeginLog?.Invoke(this, new(call, "LogService.Log(level, entry)"));
        return call;
    }

    protected abstract Task<Result> Send(string level, JsonMap record);
}

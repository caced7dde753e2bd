using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Log;

/// <summary>Gathers messages and brings many with one call. While the publisher can't be reached, they wait; an error waits for nobody.</summary>
public sealed class BatchedLogService : LogServiceBase, IDisposable
{
    /// <summary>The level of what tells how fast something went.</summary>
    public const string Performance = "PERFORMANCE";

    private readonly ServiceClientBase _client;
    private readonly Batcher<JsonMap> _messages;
    private readonly Batcher<JsonMap> _performance;

    public BatchedLogService(ServiceClientBase client, IHeartBeat heartBeat, BatchLogSettings settings, PerformanceBatchLogSettings performanceSettings)
    {
        _client = client;
        _messages = new Batcher<JsonMap>(heartBeat, Send, settings.Queue);
        _performance = new Batcher<JsonMap>(heartBeat, Send, performanceSettings.Queue);
    }

    public void Dispose()
    {
        _messages.Dispose();
        _performance.Dispose();
    }

    /// <summary>Accepted is what waits, too.</summary>
    protected override Task<Result> Send(string level, JsonMap record)
    {
        var queue = level == Performance ? _performance : _messages;
        queue.Add(new JsonMap { ["level"] = level, ["record"] = record });
        if (level == "ERROR") queue.SendBatchImmediately();
        return Task.FromResult(Result.Success());
    }

    private void Send(IReadOnlyList<JsonMap> entries, Action<BatchRetryType> answer) =>
        _client.SimpleRequestJson("log/batch", WebMethod.Post, new JsonMap { ["entries"] = entries }, null)
            .CallbackDisposeRequestOnSuccess()
            .Callback(call => answer(
                call is { IsCompletedSuccessfully: true, Result: { IsSuccessful: false, IsRetryable: true } }
                    ? BatchRetryType.UncountedRetry
                    : BatchRetryType.None));
}

/*
 * Checks how log calls are announced, refused, gathered and sent again. The first test holds back
 * the answer with Slow, so that the order of event and answer can be seen. The second drives a
 * batching service by hand: a scripted carrier gives the answers, and time passes only as the loop
 * moves the clock, pumps the heartbeat and ticks.
 */
using System.Text;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Log;
using Xunit;

namespace Tests;

public sealed class LogServiceTests : TogetherTest
{
    public override void Dispose()
    {
        // The override is static and would otherwise reach into tests that run later.
        TimeUtil.OverrideCurrentDateTime(null);
        base.Dispose();
    }

    [Fact]
    public async Task WhoeverListensHearsOfACallBeforeItsAnswer()
    {
        var service = new Slow();
        var heard = new List<string>();
        service.BeginLog += (_, call) => heard.Add($"{call.MethodName} {call.LogTask.IsCompleted}");
        var call = service.Log("error", new() { ["msg"] = "tea" });
        Assert.Equal(["LogService.Log(level, entry) False"], heard);
        service.Answer.SetResult(Result.Success());
        Assert.True((await call).IsSuccessful);
        // Slow's answer is already a success by now, so these two failures come from the checks on
        // an empty level and an empty record. Neither call is announced, which is why heard still
        // has one entry.
        Assert.False((await service.Log("", new() { ["msg"] = "tea" })).IsSuccessful);
        Assert.False((await service.Log("error", [])).IsSuccessful);
        Assert.Single(heard);
    }

    /// <summary>However long nobody answers; of too many, the latest ones stay.</summary>
    [Fact]
    public void MessagesWaitForThePublisher()
    {
        var (carrier, beat) = (new ScriptedCarrier(), new ManualHeartBeat());
        var client = new ServiceClient(new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = carrier.Create }, Settings);
        using var service = new BatchedLogService(client, beat, new BatchLogSettings(new BatcherSettings(2, 1, 3)), new PerformanceBatchLogSettings());
        foreach (var tea in (string[])["mint", "rose", "lime"]) service.Log("WARN", new() { ["msg"] = tea });
        // Twenty refusals and then one success make the 21 requests counted below; a success that
        // didn't end the sending would make more.
        for (var i = 0; i < 20; i++) carrier.Answer(503, "", "HTTP/1.1 503");
        carrier.Answer();
        for (var second = 0; second < 5 * 25; second++)
        {
            // Each turn builds on the time set by the turn before, so the loop covers 125 seconds.
            TimeUtil.OverrideCurrentDateTime(TimeUtil.CurrentDateTime.AddSeconds(1));
            beat.Pump();
            Tick(3);
        }

        Assert.Equal(21, carrier.Questions.Count);
        // Three messages were logged and two are left: "mint", the oldest, had to go.
        Assert.Equal(
            """{"entries":[{"level":"WARN","record":{"msg":"rose"}},{"level":"WARN","record":{"msg":"lime"}}]}""",
            Encoding.UTF8.GetString(carrier.Questions[^1].Body!));
    }

    private sealed class Slow : LogServiceBase
    {
        public TaskCompletionSource<Result> Answer { get; } = new();

        /// <summary>
        /// Every call shares the one task, so it stays open until the test sets Answer, and later
        /// calls are answered at once.
        /// </summary>
        protected override Task<Result> Send(string level, JsonMap record) => Answer.Task;
    }
}

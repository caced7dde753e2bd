using Orvane.Core.Util;
using Orvane.Qkit.Services.Log;
using Xunit;

namespace Tests;

public class LogServiceTests
{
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
        Assert.False((await service.Log("", new() { ["msg"] = "tea" })).IsSuccessful);
        Assert.False((await service.Log("error", [])).IsSuccessful);
        Assert.Single(heard);
    }

    private sealed class Slow : LogServiceBase
    {
        public TaskCompletionSource<Result> Answer { get; } = new();

        protected override Task<Result> Send(string level, JsonMap record) => Answer.Task;
    }
}

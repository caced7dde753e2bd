using Orvane.Qkit.Net;
using Stage.Tests;
using Xunit;

namespace Tests;

public class WebRequestTests : StageTest
{
    private const string Lost = "The network connection was lost.";

    private readonly ScriptedCarrier _carrier = new();
    private readonly OstelWebClient _client;

    public WebRequestTests() =>
        _client = new OstelWebClient(
            new NetSettings.Builder { DefaultTimeoutTimeSpan = TimeSpan.FromSeconds(30) }.Build())
        { CreateOstelWebRequestProxy = _carrier.Create };

    [Theory]
    [InlineData(200, null, "None")]
    [InlineData(404, "HTTP/1.1 404 Not Found", "Status")]
    [InlineData(503, "HTTP/1.1 503 Service Unavailable", "Status, retryable")]
    [InlineData(0, "404: Not Found", "Status")]
    [InlineData(200, "something new", "UnknownError")]
    [InlineData(0, "-1001,too slow", "Timeout, retryable")]
    [InlineData(0, "Could not resolve host: nowhere", "NoDns, retryable")]
    [InlineData(0, "Malformed URL", "UnknownError")]
    public void WhatWentWrongIsRead(int status, string? error, string expected)
    {
        _carrier.Answer(status, "{}", error);
        var result = Send();
        var kind = result.IsSuccessful ? WebError.None : result.ErrorValue!.ErrorType;
        Assert.Equal(expected, kind + (result.IsRetryable ? ", retryable" : ""));
    }

    [Theory]
    [InlineData(3, "start retry retry retry success")]
    [InlineData(4, "start retry retry retry failed error")]
    public void ALostConnectionIsTriedAgainAtOnce(int losses, string expected)
    {
        var heard = new List<string>();
        for (var i = 0; i < losses; i++) _carrier.Answer(0, null, Lost);
        _carrier.Answer();
        _client.OnRequestStarted += (_, _) => heard.Add("start");
        _client.OnSuccess += (_, _) => heard.Add("success");
        _client.OnError += (_, _) => heard.Add("error");
        var request = (OstelWebRequest)_client.CreateRequest(WebMethod.Get, "http://here/", null)!;
        request.OnInternalWebError += (_, args) => heard.Add(args.WillRetry ? "retry" : "failed");
        var result = End(request.Send());
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Equal(losses < 4, result.IsSuccessful);
    }

    [Fact]
    public void ARequestIsSentOnce()
    {
        _carrier.Answer();
        var request = _client.CreateRequest(WebMethod.Get, "http://here/", null)!;
        Assert.True(End(request.Send()).IsSuccessful);
        Assert.Equal(WebError.UnknownError, End(request.Send()).ErrorValue!.ErrorType);
        Assert.Single(_carrier.Questions);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WithoutANetworkARequestIsAnsweredByHand(bool beforeItIsSent)
    {
        var client = new WebClientNoOp();
        var heard = new List<string>();
        client.OnRequestStarted += (_, args) => heard.Add("start " + args.Request!.Text);
        client.OnError += (_, args) => heard.Add("error " + args.Result!.ErrorValue!.ErrorType);
        var request = (WebRequestManual)client.CreateRequest("http://here/", new Dictionary<string, string> { ["a b"] = "c" })!;
        if (beforeItIsSent) Answer();
        var call = request.Send();
        Assert.Equal(beforeItIsSent, call.IsCompleted);
        if (!beforeItIsSent) Answer();
        Assert.True(End(call).IsRetryable);
        Assert.Equal(["start a%20b=c", "error NoDns"], heard);

        void Answer() => request.SetError(true, WebError.NoDns, "Where?");
    }

    [Fact]
    public void ADeletedAccountIsToldInTheHeaders()
    {
        _carrier.Answer(403, "{}", "HTTP/1.1 403 Forbidden", ("Error-Category", "Compliance.Player.Deleted"), ("Error-Message", "Gone."));
        var response = Send().Response!;
        Assert.Equal(((int)WebError.Deleted, "Gone."), (response.Status, response.Text));
    }

    /// <summary>Whoever logs a failure shows neither token nor contents.</summary>
    [Fact]
    public void AFailureKeepsItsSecrets()
    {
        _carrier.Answer(500, "{\"token\":\"secret\"}");
        var request = _client.CreateRequest(WebMethod.Post, "http://here/", "secret save"u8.ToArray())!;
        request.Headers["Authorization"] = "token secret";
        var text = End(request.Send()).ToString();
        Assert.Contains("response.Status = 500", text, StringComparison.Ordinal);
        Assert.DoesNotContain("secret", text, StringComparison.Ordinal);
    }

    [Fact]
    public void TheStatusFollowsTheRequests()
    {
        using var status = new NetStatusWithServerTime(_client, new ImmediateDispatcher(), new NetSettings.Builder().Build(), "http://here/");
        var heard = new List<string>();
        status.FirstCheckPerformed += (_, _) => heard.Add("first");
        status.WentOnline += (_, _) => heard.Add("online");
        status.WentOffline += (_, _) => heard.Add("offline");
        _carrier.Answer(404, "{}", "HTTP/1.1 404 Not Found", ("x-timestamp", "1700000000"));
        var check = status.ActiveCheck();
        Tick(3);
        Assert.True(check.IsCompleted);
        Assert.Equal(1700000000, status.ServerTime);
        _carrier.Answer(500, "{}", "HTTP/1.1 500 Broken");
        Send();
        Assert.True(status.IsOnline);
        _carrier.Answer(0, null, "-1001,too slow");
        Send();
        Assert.Equal("first online offline", string.Join(' ', heard));
    }

    /// <summary>Who is told that the connection has changed is none of the caller's business.</summary>
    [Fact]
    public void AListenerThatFailsSpoilsNoRequest()
    {
        using var status = new NetStatusWithServerTime(_client, new ImmediateDispatcher(), new NetSettings.Builder().Build(), "http://here/");
        var heard = 0;
        status.WentOnline += (_, _) => throw new InvalidOperationException("Not now.");
        status.StatusChanged += (_, _) => heard++;
        _carrier.Answer(200, "{}");
        Assert.True(Send().IsSuccessful);
        Assert.Equal(1, heard);
        Assert.Single(TakeErrors());
    }

    /// <summary>A clock that was set while it goes on would count minutes twice.</summary>
    [Fact]
    public void TheServersTimeIsToldOnTheGamesThread()
    {
        var game = new Waiting();
        using var status = new NetStatusWithServerTime(_client, game, new NetSettings.Builder().Build(), "http://here/");
        var told = 0;
        status.onServerTimeUpdated += () => told++;
        _carrier.Answer(200, "{}", "HTTP/1.1 200 OK", ("x-timestamp", "1700000000"));
        status.ActiveCheck();
        Tick(3);
        Assert.Equal(0, told);
        game.Run();
        Assert.Equal(1, told);
    }

    private WebResult Send() => End(_client.CreateRequest(WebMethod.Get, "http://here/", null)!.Send());

    private static WebResult End(Task<WebResult> task)
    {
        Tick(20);
        Assert.True(task.IsCompleted);
        return task.Result;
    }

    private sealed class Waiting : ThreadDispatcherBase
    {
        private readonly Queue<Action> _actions = [];

        public override void Invoke(Action action) => _actions.Enqueue(action);

        public void Run()
        {
            while (_actions.TryDequeue(out var action)) action();
        }
    }
}

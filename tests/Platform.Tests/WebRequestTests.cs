using System.Collections;
using System.Net;
using System.Text;
using Tests;
using Xunit;

namespace Stage.Tests;

public class WebRequestTests : StageTest
{
    private const int TooMuch = 1 << 26; // for what lies between two programs, when the other one doesn't read

    private readonly HttpListener _server;
    private readonly string _address;

    public WebRequestTests()
    {
        _server = LocalServer.Open(out var port);
        _address = $"http://127.0.0.1:{port}/";
        _ = Serve();
    }

    [Fact]
    public void AnAnswerComesBetweenTwoTicks()
    {
        WebRequest? request = null;
        var waiter = new SceneObject("waiter").Add<Waiter>();
        var routine = waiter.StartRoutine(Ask());
        TickUntil(() => routine.IsDone);

        Assert.Equal((200, "POST plums 7", "teapot", 1f), (request!.Status, request.Text, request.AnswerHeaders["x-kind"], request.DownloadProgress));

        IEnumerator Ask()
        {
            request = WebRequest.Post(_address + "echo", "plums");
            request.Headers["x-count"] = "7";
            yield return request.Send();
        }
    }

    [Theory]
    [InlineData("missing", 404, null)]
    [InlineData("slow", 0, "Request timeout")]
    [InlineData("file:///etc/hostname", 0, "Malformed URL")]
    [InlineData("http://127.0.0.1:1/", 0, "Network is unreachable")]
    public void WhatGoesWrongIsInTheAnswer(string url, int status, string? error)
    {
        // A busy machine takes its time.
        var (isSlow, address) = (url == "slow", url.Contains(':') ? url : _address + url);
        var request = new WebRequest("POST", address, isSlow ? new byte[TooMuch] : null) { Timeout = isSlow ? 1 : 60 }.Send();
        TickUntil(() => request.IsDone);

        Assert.Equal((status, error), (request.Status, request.Error));
    }

    /// <summary>Whoever gives up on what stands still would do so in the middle of it.</summary>
    [Fact]
    public void OneSeesThatAnAnswerOfUnknownLengthComes()
    {
        using var request = WebRequest.Get(_address + "drop").Send();
        TickUntil(() => request.DownloadProgress > 0);
        Assert.False(request.IsDone);
    }

    /// <inheritdoc cref="OneSeesThatAnAnswerOfUnknownLengthComes"/>
    [Fact]
    public void OneSeesHowMuchHasGoneOut()
    {
        using var request = new WebRequest("POST", _address + "slow", new byte[TooMuch]).Send();
        TickUntil(() => request.UploadProgress > 0);
        Assert.True(request is { IsDone: false, UploadProgress: < 1 });
    }

    public override void Dispose()
    {
        base.Dispose();
        _server.Close();
        GC.SuppressFinalize(this);
    }

    private async Task Serve()
    {
        while (_server.IsListening)
        {
            HttpListenerContext call;
            try { call = await _server.GetContextAsync(); }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { return; }
            if (call.Request.Url!.AbsolutePath == "/slow") continue;
            if (call.Request.Url.AbsolutePath == "/drop")
            {
                call.Response.SendChunked = true;
                await call.Response.OutputStream.WriteAsync("the first of many"u8.ToArray());
                continue;
            }

            using var reader = new StreamReader(call.Request.InputStream);
            var text = $"{call.Request.HttpMethod} {await reader.ReadToEndAsync()} {call.Request.Headers["x-count"]}";
            call.Response.StatusCode = call.Request.Url.AbsolutePath == "/echo" ? 200 : 404;
            call.Response.Headers["x-kind"] = "teapot";
            call.Response.Close(Encoding.UTF8.GetBytes(text), false);
        }
    }

    private sealed class Waiter : Component;
}

using System.Text;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Stage.Tests;
using Xunit;

namespace Tests;

public class ServiceClientTests : StageTest
{
    private readonly ScriptedCarrier _carrier = new();
    private readonly ServiceClient _client;

    public ServiceClientTests()
    {
        var web = new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = _carrier.Create };
        _client = new ServiceClient(web, new ServicesSettings.Builder { OrvaneAppId = "7", OrvaneServiceUrl = "http://here/" }.Build());
    }

    [Fact]
    public void ACallSpeaksForThePlayerOrForNobody()
    {
        _client.SetSession(Session("secret"));
        _client.RequestJson("/auth/x", WebMethod.Post, new JsonMap { ["a"] = 1 });
        _client.SimpleRequestJson("auth/y", WebMethod.Get, new JsonMap { ["a"] = 1 }, new Dictionary<string, string> { ["app-id"] = "8" });
        Tick(3);
        Assert.Equal(
            "POST http://here/auth/x {\"a\":1} | Content-Type=application/json app-id=7 Authorization=token secret network-id=24 client-id=273", Say(0));
        Assert.Equal("GET http://here/auth/y  | app-id=8 client-id=273", Say(1));
    }

    /// <summary>Whoever needs another place, or has less patience, shares the player with the others.</summary>
    [Fact]
    public void AClientCanHaveSettingsOfItsOwn()
    {
        _client.SetSession(Session("secret"));
        var own = new ServiceClientDecorator(_client, new ServicesSettings.Builder { OrvaneAppId = "8", OrvaneServiceUrl = "http://there/" }.Build());
        own.RequestJson("x", WebMethod.Get);
        _client.RequestJson("x", WebMethod.Get);
        Tick(3);
        Assert.Equal("GET http://there/x  | app-id=8 Authorization=token secret network-id=24 client-id=273", Say(0));
        Assert.Equal("GET http://here/x  | app-id=7 Authorization=token secret network-id=24 client-id=273", Say(1));
    }

    [Theory]
    [InlineData(511, false)]
    [InlineData(512, true)]
    public void LongBodiesAreCompressed(int length, bool expected)
    {
        _carrier.Answer();
        _client.RequestString("x", WebMethod.Post, new string('a', length));
        Assert.Equal(expected, _carrier.Questions[0].Headers.ContainsKey("Content-Encoding"));
        Assert.Equal(expected, _carrier.Questions[0].Body!.Length < length);
    }

    [Theory]
    [InlineData("[1]", "CouldNotDeserializeResponse")]
    [InlineData("", "CouldNotDeserializeResponse")]
    [InlineData("<html>Welcome to our hotel!</html>", "CouldNotDeserializeResponse")]
    [InlineData(null, "InternalError")]
    public void OnlyAnObjectIsAnAnswer(string? text, string expected)
    {
        var faults = 0;
        Json.FailureReport = (_, _) => faults++;
        _carrier.Answer(200, text);
        var call = _client.RequestJson("x", WebMethod.Get);
        Assert.Equal(expected, End(call).ErrorValue!.ErrorType.ToString());
        Json.FailureReport = null;
        Assert.Equal(0, faults);
    }

    [Fact]
    public void AnExpiredTokenIsToldOnceUntilThereIsANewOne()
    {
        var expired = 0;
        _client.SessionExpired += (_, _) => expired++;
        var session = Session("old");
        _client.SetSession(session);
        Refuse();
        Refuse();
        Assert.Equal(1, expired);
        session.SetToken("new", DateTime.MaxValue);
        Refuse();
        Assert.Equal(2, expired);

        void Refuse()
        {
            _carrier.Answer(403, "{}", "HTTP/1.1 403 Forbidden", ("error-category", "PBR.auth.Expired"));
            _client.RequestJson("x", WebMethod.Get);
            Tick(3);
        }
    }

    [Fact]
    public void WhoWaitsForAPlayerIsToldWhenHeHasAToken()
    {
        var session = new ServiceSession("pw", new Qid(5), Snid.Anonymous, new Snuid("u"));
        _client.SetSession(session);
        var ready = _client.WaitForReady()!;
        Assert.False(ready.IsCompleted);
        session.SetToken("t", DateTime.MaxValue);
        Assert.True(ready.IsCompleted);
        _client.Dispose();
        Assert.Equal(TransportError.PreconditionFailed, End(_client.RequestJson("x", WebMethod.Get)).ErrorValue!.ErrorType);
    }

    [Theory]
    [InlineData("auth.invalidPassword", "Invalid userId or password", "-5: Invalid userId or password")]
    [InlineData("auth.other", "Who?", "-1: Error unrecognized: auth.other|Who?")]
    [InlineData(null, null, "-2: Error occurred, but no error headers were provided.")]
    public void AServiceNamesItsErrors(string? category, string? message, string expected)
    {
        _carrier.Answer(400, "{}", "HTTP/1.1 400 Bad", category == null ? [] : [("ERROR-CATEGORY", category), ("ERROR-MESSAGE", message!)]);
        var errors = new Dictionary<string, int> { ["auth.invalidPassword|Invalid userId or password"] = -5 };
        var result = End(ServiceUtils.ExtractResponse(_client.RequestJson("x", WebMethod.Get), errors, -1, -2, static answer => answer.Count));
        Assert.Equal(expected, $"{result.ErrorValue}: {result.ErrorInfo!.Message}");
    }

    private static T End<T>(Task<T> call)
    {
        Tick(3);
        Assert.True(call.IsCompleted);
        return call.Result;
    }

    private static ServiceSession Session(string token)
    {
        var session = new ServiceSession("pw", new Qid(5), Snid.Anonymous, new Snuid("u"));
        session.SetToken(token, DateTime.MaxValue);
        return session;
    }

    private string Say(int call)
    {
        var (verb, url, body, headers) = _carrier.Questions[call];
        return $"{verb} {url} {(body == null ? "" : Encoding.UTF8.GetString(body))} | {string.Join(' ', headers.Select(static header => $"{header.Key}={header.Value}"))}";
    }
}

/*
 * Checks what the services for accounts, identities and players send, and what they make of an
 * answer. A scripted carrier takes the place of the network: a test first lays down the answer,
 * then calls the service, and reads the recorded question afterwards. The tasks go on only while
 * the stage ticks, which End takes care of.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Stage.Tests;
using Xunit;

namespace Tests;

public class AuthServiceTests : StageTest
{
    private readonly ScriptedCarrier _carrier = new();
    private readonly ServiceClient _client;
    private readonly ServicesSettings _settings = new ServicesSettings.Builder { OrvaneAppId = "7", OrvaneServiceUrl = "http://here/" }.Build();

    /// <summary>
    /// Requests are created by the carrier, so nothing reaches the address in the settings.
    /// </summary>
    public AuthServiceTests() =>
        _client = new ServiceClient(new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = _carrier.Create }, _settings);

    /// <summary>
    /// The qid may be a number or a string, but must be there. A missing expiry becomes the first
    /// moment of the year 1, which is -62135596800 in Unix seconds, while one that can't be read
    /// spoils the whole answer.
    /// </summary>
    [Theory]
    [InlineData("""{"qid":5,"userId":"u","token":"t","expires":100,"playerId":"6"}""", "5 u t 100 6")]
    [InlineData("""{"qid":"5","userId":"u"}""", "5 u  -62135596800 ")]
    [InlineData("""{"qid":"5","userId":"u","expires":"soon"}""", "Unknown: Unexpected response.")]
    [InlineData("""{"userId":"u"}""", "Unknown: Unexpected response.")]
    public void ADeviceIsRegistered(string answer, string expected)
    {
        _carrier.Answer(200, answer);
        var result = End(new AuthService(_client, _settings).RegisterDevice(Snid.Anonymous, "a password"));
        Assert.Equal("""{"snid":24,"password":"a password"}""", System.Text.Encoding.UTF8.GetString(_carrier.Questions[0].Body!));
        Assert.Equal(expected, result.IsSuccessful
            ? $"{result.Qid} {result.Snuid} {result.Token} {TimeUtil.DateTimeToTimestamp(result.Expires)} {result.Pid}"
            : $"{result.ErrorValue}: {result.ErrorInfo!.Message}");
    }

    /// <summary>
    /// The reason stands in the headers, as the body is empty. A category that isn't known ends as
    /// Unknown, even without a message.
    /// </summary>
    [Theory]
    [InlineData("pbr.compliance.qid.deleted", "compliance deleted player", "QidDeleted")]
    [InlineData("auth.invalidPassword", "Invalid userId or password", "InvalidPassword")]
    [InlineData("auth.other", "", "Unknown")]
    public void ATokenIsRefused(string category, string message, string expected)
    {
        _carrier.Answer(400, "{}", "HTTP/1.1 400 Bad", ("ERROR-CATEGORY", category), ("ERROR-MESSAGE", message));
        Assert.Equal(expected, End(new AuthService(_client, _settings).IssueToken(new Qid(5), new Snuid("u"), "a password")).ErrorValue.ToString());
    }

    /// <summary>
    /// The primary session isn't repeated in the body; only the other one is listed, with its
    /// network as "1" and its token as access_token. The null for account 6 must not make the login
    /// fail.
    /// </summary>
    [Fact]
    public void AnotherNetworkProvesItselfInItsOwnWay()
    {
        _carrier.Answer(200, """{"playerId":"9","playerIds":{"7":{"5":{"snId":24,"playerId":"9"},"6":null}}}""");
        var primary = new ServiceSession("pw", new Qid(5), Snid.Anonymous, new Snuid("u"));
        var other = new ServiceSession(null, new Qid(6), Snid.Facebook, new Snuid("anna"));
        other.SetToken("t", DateTime.MaxValue);
        var login = End(new IdentitiesService(_client, _settings).Login(primary, [other], LoginStyle.BlobTied));
        Assert.Equal(
            """{"style":"blob-tied","secondaryTokens":[{"appId":"7","snId":"1","userId":"6","session":{"user_id":"anna","access_token":"t"}}]}""",
            System.Text.Encoding.UTF8.GetString(_carrier.Questions[0].Body!));
        Assert.Equal(("9", 1), (login.PrimaryPid.ToString(), login.Identities!.Count));
    }

    /// <summary>An answer about somebody else is no success.</summary>
    [Theory]
    [InlineData("9", "5", null)]
    [InlineData("8", "5", "Unknown")]
    [InlineData("9", "6", "Unknown")]
    public void APlayerIsAssignedOnlyToWhoAsked(string player, string account, string? expected)
    {
        // With two dollar signs, a pair of braces marks a hole and a single one is text. The
        // spaces keep the closing braces from forming a pair.
        _carrier.Answer(200, $$"""{"list":{"playerId":"{{player}}","networkId":{"qid":"{{account}}"} } }""");
        var session = new ServiceSession("pw", new Qid(5), Snid.Anonymous, new Snuid("u"));
        session.SetToken("t", DateTime.MaxValue);
        // Asks for player 9 on account 5. The second row answers with another player, the third
        // with another account, and both must fail.
        var result = End(new PlayerIdService(_client, _settings).Assign(new Pid(9), session));
        Assert.Equal(expected, result.IsSuccessful ? null : result.ErrorValue.ToString());
    }

    /// <summary>
    /// The call has to be done within ten ticks, because nothing ticks any more while Result waits.
    /// An exception in the task comes out of Result.
    /// </summary>
    private static T End<T>(Task<T> task)
    {
        for (var i = 0; i < 10 && !task.IsCompleted; i++) Tick();
        return task.Result;
    }
}

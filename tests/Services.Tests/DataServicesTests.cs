/*
 * Checks the exact requests of the services for user data, documents and location, and how they
 * read answers and errors. The carrier records each question and gives the answers that a test has
 * laid down. Tests of requests start the calls without waiting for them and compare the whole list
 * in order; tests of answers let End tick the stage until the task is done.
 */
using System.Text;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Finder;
using Orvane.Qkit.Services.Location;
using Orvane.Qkit.Services.UserData;
using Stage.Tests;
using Xunit;

namespace Tests;

/// <summary>The services that only pass on what they are asked.</summary>
public class DataServicesTests : StageTest
{
    private static readonly Qid _qid = new(5);

    private readonly ScriptedCarrier _carrier = new();
    private readonly UserDataService _userData;
    private readonly FinderService _finder;
    private readonly LocationService _location;

    public DataServicesTests()
    {
        var web = new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = _carrier.Create };
        var settings = new ServicesSettings.Builder { OrvaneAppId = "7", OrvaneServiceUrl = "http://here/" }.Build();
        var client = new ServiceClient(web, settings);
        client.SetInternalAuth();
        (_userData, _finder, _location) = (new UserDataService(client, settings), new FinderService(client, settings), new LocationService(client));
    }

    /// <summary>
    /// Empty isn't the same everywhere: an empty list of attributes or friends is sent as [], an
    /// empty list of excluded apps as "", while the empty list of apps for payments and the empty
    /// name of an experiment leave their fields out.
    /// </summary>
    [Fact]
    public void QuestionsAboutPlayersLeaveOutWhatIsEmpty()
    {
        _userData.GetUserAttributes(Snid.Anonymous, ["a", "b"], [_qid]);
        // The last argument replaces the app's own id by -2.
        _userData.GetUserAttributes(Snid.Anonymous, [], [_qid], true);
        _userData.GetFriendsByApp(["a", "b"], [], Snid.Anonymous, [_qid]);
        _userData.GetPaymentAmountsByApp([], Snid.Anonymous, _qid);
        _userData.GetOptimalGiftRecipients(Snid.Anonymous, _qid, [_qid], 4, "");
        _userData.GetOptimalInviteRecipients(Snid.Anonymous, _qid, [], [_qid], UserDataServiceBase.RankType.SGASN_INVITE_LAPSED, [], 4, "test");
        _userData.UpdateAchievement(Snid.Anonymous, _qid, "won", true, 2);
        Assert.Equal(
            [
                """POST http://here/userdata/getUserAttributes {"appId":"7","snid":"24","userAttrs":["a","b"],"qids":["5"]}""",
                """POST http://here/userdata/getUserAttributes {"appId":"-2","snid":"24","userAttrs":[],"qids":["5"]}""",
                """POST http://here/userdata/getFriendsByApp {"excludedApps":"","includedApps":"a,b","snid":"24","qids":["5"]}""",
                """POST http://here/userdata/getPaymentAmountsByApp {"snid":"24","qid":"5"}""",
                """POST http://here/userdata/getOptimalGiftRecipients {"appId":"7","bucketSize":4,"snid":"24","version":3,"qid":"5","qids":["5"]}""",
                """POST http://here/userdata/getOptimalInviteRecipients {"appId":"7","bucketSize":4,"snid":"24","version":3,"qid":"5","type":"SGASN_INVITE_LAPSED","friends":[],"neighbors":["5"],"experimentName":"test"}""",
                """POST http://here/userdata/updateAchievement {"achievement":"won","add":true,"appId":"7","delta":2,"snid":"24","qid":"5"}""",
            ],
            Questions());
    }

    /// <summary>
    /// Index and document are part of the address, and so is the version of an update, which leaves
    /// the body to the document alone. The line for GET ends with a space because it has no body.
    /// </summary>
    [Fact]
    public void DocumentsAreFoundByTheirPlace()
    {
        _finder.CreateIndex("i", "s");
        _finder.GetDocument("i", "d");
        _finder.UpdateDocument("i", "d", 4, new JsonMap { ["a"] = 1 });
        _finder.FindDocuments("i", "q", []);
        Assert.Equal(
            [
                """PUT http://here/finder/app/7/index/i {"settingsId":"s"}""",
                "GET http://here/finder/app/7/index/i/id/d ",
                """PUT http://here/finder/app/7/index/i/id/d?version=4 {"a":1}""",
                """POST http://here/finder/app/7/index/i/search {"queryId":"q","params":{}}""",
            ],
            Questions());
    }

    /// <summary>
    /// The category is searched before the message: "Internal" wins although the message says
    /// NotFound. A word after a dot counts, but case matters, so "notfound" stays Unknown. The
    /// message itself is passed on unchanged.
    /// </summary>
    [Theory]
    [InlineData("Internal", "NotFound here", FinderServiceError.Internal, "NotFound here")]
    [InlineData("finder.NotFound", "gone", FinderServiceError.NotFound, "gone")]
    [InlineData("notfound", "gone", FinderServiceError.Unknown, "gone")]
    public void TheFirstKnownWordNamesTheError(string category, string message, FinderServiceError error, string text)
    {
        _carrier.Answer(404, "{}", "HTTP/1.1 404", ("ERROR-CATEGORY", category), ("ERROR-MESSAGE", message));
        var answer = End(_finder.GetDocument("i", "d"));
        Assert.Equal((text, error), (answer.ErrorInfo!.Message, answer.ErrorInfo.InnerError!.Error));
    }

    [Fact]
    public void AnAnswerIsTakenAsItIs()
    {
        _carrier.Answer(text: """{"city":"Bern","latitude":46.9}""");
        var place = End(_location.GetLocation());
        // The latitude comes as a number and is read as null, without spoiling the city next to
        // it.
        Assert.Equal(("Bern", null), (place.City, place.Latitude));
        _carrier.Answer(text: """{"5":{"a":"b"}}""");
        // Results are kept by the qid as text, with the attributes of each player in a map below
        // it.
        Assert.Equal("b", ((JsonMap)End(_userData.GetUserAttributes(Snid.Anonymous, ["a"], [_qid])).Results["5"])["a"]);
        _carrier.Answer(500, """{"5":1}""", "HTTP/1.1 500");
        var failed = End(_userData.GetLevel(Snid.Anonymous, _qid));
        // The body of a failed answer isn't read as a result, although it has an entry for the
        // player.
        Assert.Equal(("Internal error.", 0), (failed.ErrorInfo!.Message, failed.Results.Count));
        _carrier.Answer();
        // If there were no error, the default pair with its null message would be compared, and
        // the test would fail.
        Assert.Equal(
            (FinderServiceError.Unknown, "Unexpected response."),
            (End(_finder.GetIndexMapping("i")).ErrorInfo is { } error ? (error.InnerError!.Error, error.Message) : default));
    }

    /// <summary>
    /// Each tick carries the request a step further. It has to be done after ten, as Result waits
    /// without ticking.
    /// </summary>
    private static T End<T>(Task<T> task)
    {
        for (var i = 0; i < 10 && !task.IsCompleted; i++) Tick();
        return task.Result;
    }

    /// <summary>
    /// One line for each question: verb, address and body, where a missing body becomes an empty
    /// text.
    /// </summary>
    private IEnumerable<string> Questions() =>
        _carrier.Questions.Select(static question => $"{question.Verb} {question.Url} {(question.Body == null ? "" : Encoding.UTF8.GetString(question.Body))}");
}

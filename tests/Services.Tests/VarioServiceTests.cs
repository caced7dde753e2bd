using System.Text;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Vario;
using Stage.Tests;
using Xunit;

namespace Tests;

public class VarioServiceTests : StageTest
{
    private readonly ScriptedCarrier _carrier = new();
    private readonly ServiceClient _client;
    private readonly VarioService _service;

    public VarioServiceTests()
    {
        var web = new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = _carrier.Create };
        var settings = new ServicesSettings.Builder { OrvaneAppId = "7", OrvaneServiceUrl = "http://here/" }.Build();
        _client = new ServiceClient(web, settings);
        _service = new VarioService(_client, settings);
    }

    [Fact]
    public void AQuestionNamesTheExperimentsAndThePlayer()
    {
        _service.Assignments(["a", "", "b"], null, new Qid(5), partitionId: 0);
        Assert.Equal(
            """{"appId":"7","clientId":273,"debug":false,"qid":"5","assignments":[{"experiment":"a","partitionId":0},{"experiment":"b","partitionId":0}],"""
            + "\"environment\":\"production\",\"includeGamewideExperiments\":false,\"attributes\":null}",
            Encoding.UTF8.GetString(_carrier.Questions[0].Body!));
        Assert.Equal(VarioServiceError.InternalError, End(_service.Assignments(["a"])).ErrorValue);
    }

    [Theory]
    [InlineData("""{"experiment":"a","variant":"v","variables":{"x":5,"y":null}}""", "v x=5")]
    [InlineData("""{"experiment":"a","variant":"v","eventPayload":""}""", "")]
    [InlineData("""{"experiment":"a","error":{"code":"EXPERIMENT_DOES_NOT_EXIST","message":"No."}}""", "ExperimentDoesNotExist No.")]
    [InlineData("""{"experiment":"a","error":{"code":"SOMETHING_ELSE","message":"No."}}""", "Unknown Exception parsing error code.")]
    [InlineData("""{"experiment":"a"}""", "Unknown Unexpected response.")]
    public void EachExperimentHasItsOwnAnswer(string entry, string expected)
    {
        _carrier.Answer(text: $$"""{"data":[{{entry}}]}""");
        var answer = End(_service.Assignments(["a"], null, new Qid(5)));
        Assert.Equal(expected, !answer.IsSuccessful ? $"{answer.ErrorValue} {answer.ErrorInfo!.Message}"
            : answer.Assignments["a"] is { IsSuccessful: false } failed ? $"{failed.ErrorValue} {failed.ErrorInfo!.Message}"
            : answer.Assignments["a"] is { Variables: { } variables } told
                ? $"{told.Variant} {string.Join(' ', variables.Select(static pair => $"{pair.Key}={pair.Value}"))}"
            : "");
    }

    [Fact]
    public void EventsAreTakenOneByOne()
    {
        _carrier.Answer(text: """{"data":[{"experiment":"a","success":true},{"experiment":"b","success":false,"error":"NO_EVENT_TYPE"}]}""");
        _client.SetInternalAuth();
        var answer = End(_service.LogEvents([new VarioEvent("a", VarioEventType.View, "p", null)], new Qid(5)));
        Assert.True(answer.LoggedEvents["a"].IsSuccessful);
        Assert.Equal(LogEventError.NoEventType, answer.LoggedEvents["b"].ErrorValue);
    }

    private static T End<T>(Task<T> call)
    {
        Tick(3);
        Assert.True(call.IsCompleted);
        return call.Result;
    }
}

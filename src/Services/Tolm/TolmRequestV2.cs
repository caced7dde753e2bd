using Orvane.Core.JsonUtil;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;

namespace Orvane.Qkit;

/// <summary>Several calls on their way. Each hears of its answer, or why there is none.</summary>
internal sealed class TolmRequestV2(List<TolmCallV2> calls, WebRequestBase? webRequest)
{
    private const string Corrupt = "corrupt response";

    public void Start(Action onEnd)
    {
        if (webRequest == null)
        {
            EverythingFailed("The request can't be made.");
            onEnd();
            return;
        }

        webRequest.Send().Callback(ended =>
        {
            onEnd();
            if (ended.IsCompletedSuccessfully && ended.Result.IsSuccessful) OnResponse(ended.Result.Response?.Text);
            else EverythingFailed(ended.IsCompletedSuccessfully ? ended.Result.ErrorInfo?.Message ?? "" : "The request has failed.");
            webRequest.Dispose();
        });
    }

    private void OnResponse(string? text)
    {
        if (Json.Deserialize(text) is not JsonMap answer) EverythingFailed(Corrupt);
        else if (answer.ContainsKey("error")) EverythingFailed("error");
        else if (answer.GetValueOrDefault("calls") is not JsonList { Count: > 0 } answers) EverythingFailed(Corrupt);
        else
        {
            for (var i = 0; i < calls.Count; i++)
                calls[i].Callback.Tell(answers.ElementAtOrDefault(i) is JsonMap one ? new TolmResponse(one) : new TolmResponse(Corrupt, "0"));
        }
    }

    private void EverythingFailed(string message)
    {
        foreach (var call in calls) call.Callback.Tell(new TolmResponse(message, "0"));
    }
}

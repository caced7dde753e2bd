using Orvane.Core.Util;

namespace Orvane.Qkit;

/// <summary>What came of one call.</summary>
public readonly struct TolmResponse
{
    public TolmResponse(string message, string type)
    {
        (Error, ErrorMessage, ErrorType) = (true, message, type);
    }

    /// <param name="answer">That of one call out of many.</param>
    public TolmResponse(JsonMap answer)
    {
        if (answer.TryGetValue("data", out var data) && !answer.ContainsKey("error"))
        {
            Data = data;
            return;
        }

        Error = true;
        (ErrorMessage, ErrorType) = ("No error hash given!", "noErrorHashGiven");
        if (answer.GetValueOrDefault("error") is not JsonMap error) return;
        (ErrorMessage, ErrorType) = (OrvaneUtil.GetOrDefault(error, "message", "Unknown error"), OrvaneUtil.GetOrDefault(error, "type", "unknown"));
        Data = error.GetValueOrDefault("data") switch
        {
            string text => Orvane.Core.JsonUtil.Json.Deserialize(text),
            JsonMap map => map,
            _ => null,
        };
    }

    public bool Error { get; }
    public string? ErrorMessage { get; }
    public string? ErrorType { get; }
    public object? Data { get; }
}

/// <summary>A call that waits until the next flush.</summary>
public class TolmCallV2(string methodName, JsonMap arguments, Action<TolmResponse>? callback = null, string category = "")
{
    public string MethodName { get; } = methodName;
    public JsonMap Arguments { get; } = arguments;

    /// <summary>Hears of the answer, once.</summary>
    public virtual Action<TolmResponse>? Callback { get; } = callback;

    /// <summary>Two categories outlive a time without a network.</summary>
    public string Category { get; } = category;

    public int RetryCount { get; set; }

    /// <summary>In seconds since 1970.</summary>
    public long NextRetryTimeStamp { get; protected set; }

    public virtual void Update(TolmClientV2 client)
    {
    }

    public virtual bool CanSendNow(TolmClientV2 client) => true;
}

/// <summary>Something that was counted: it says whose it is, and is tried again when it fails.</summary>
public sealed class TOLMCallV2_Track(string methodName, JsonMap arguments, Action<TolmResponse>? callback, string category)
    : TolmCallV2(methodName, arguments, callback, category)
{
    private const int MaxRetry = 5;
    private const int RetryIntervalInc = 10;
    private const string SystemSnid = "18";

    private readonly Action<TolmResponse>? _callback = callback;
    private TolmClientV2? _client;

    public override Action<TolmResponse> Callback => CallbackInterceptor;

    private bool HasPlayer => Arguments.GetValueOrDefault("qid") != null && Arguments.GetValueOrDefault("overrideSnid") as string == SystemSnid;

    public override void Update(TolmClientV2 client)
    {
        _client = client;
        if (!HasPlayer && client.PlayerId is { Length: > 0 } player) (Arguments["overrideSnid"], Arguments["qid"]) = (SystemSnid, player);
        if (Arguments.GetValueOrDefault("primaryQid") == null && client.AnonymousQid is { Length: > 0 } account)
            (Arguments["primarySn"], Arguments["primaryQid"]) = ((int)Snid.Anonymous, account);
    }

    public override bool CanSendNow(TolmClientV2 client) =>
        OrvaneUtil.CurrentUnix >= NextRetryTimeStamp && client.Qid > 0 && HasPlayer && Arguments.GetValueOrDefault("primaryQid") != null;

    private void CallbackInterceptor(TolmResponse response)
    {
        if (response.Error && _client != null && RetryCount < MaxRetry)
        {
            NextRetryTimeStamp = OrvaneUtil.CurrentUnix + ++RetryCount * RetryIntervalInc;
            _client.Call(this);
            return;
        }

        _client?.Forget(this);
        _callback?.Invoke(response);
    }
}

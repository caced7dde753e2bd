using Orvane.Core.Util;

/// <summary>What came of a <see cref="QSR"/> call. Services add their own members.</summary>
public class QSRResponse
{
    internal const int NoAnswer = 1;

    /// <summary>0 when all is well.</summary>
    public int StatusCode { get; set; }

    public int ErrorCode { get; private set; }
    public string? ErrorCategory { get; private set; }
    public string? ErrorDetail { get; private set; }
    public string? ErrorMessage { get; private set; }
    public object? Data { get; private set; }

    /// <param name="json">Null when the answer was no object: that is no success.</param>
    public virtual void Initialize(JsonMap? json)
    {
        if (json == null)
        {
            StatusCode = NoAnswer;
            JXDebugLog.SplunkLog("null json for initializing QSR response", "QSR");
            return;
        }

        StatusCode = OrvaneUtil.GetOrDefault(json, "status_code", 0);
        Data = json.GetValueOrDefault("data");
        if (json.GetValueOrDefault("error_data") is not JsonMap error) return;
        ErrorCode = OrvaneUtil.GetOrDefault(error, "code", 0);
        ErrorCategory = OrvaneUtil.GetOrDefault(error, "category", null);
        ErrorDetail = OrvaneUtil.GetOrDefault(error, "detail", null);
        ErrorMessage = OrvaneUtil.GetOrDefault(error, "message", null);
    }
}

using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>Everything about a client but the sending.</summary>
public abstract class ServiceClientCommon : ServiceClientBase
{
    private const string IsDisposed = "Service Client is disposed";

    private ServiceSession? session;
    private TaskCompletionSource<bool> waitForReadySrc = new();
    private bool disposed;

    public override event EventHandler? SessionIsSet;
    public override event EventHandler? Ready;

    public bool IsInternalAuth { get; private set; }
    public long? VtAppLoadId { get; private set; }

    public override bool HasUserAuth => !disposed && session is { HasToken: true } && !HasInternalAuth;
    public override bool HasInternalAuth => !disposed && IsInternalAuth;
    public override ServiceSession? Session => disposed ? null : session;

    public override Task<ServiceClientResult<JsonMap>> RequestJson(string uri, WebMethod method, JsonMap? requestParams, ServicesSettings? overrideSettings) =>
        RequestJson(uri, method, requestParams, null, overrideSettings);

    public override Task<ServiceClientResult<JsonMap>> RequestJson(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings) =>
        Decode(RequestString(uri, method, requestParams, overrideSession, overrideSettings));

    public override Task<ServiceClientResult<JsonMap>> RequestJson(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings, Dictionary<string, string>? headers) =>
        Decode(RequestString(uri, method, requestParams, overrideSession, overrideSettings, headers));

    public override Task<ServiceClientResult<JsonMap>> RequestJsonWithString(string uri, WebMethod method, string? request, ServicesSettings? overrideSettings) =>
        disposed ? Refused<JsonMap>(IsDisposed) : Decode(DoRequest(uri, method, request, null, overrideSettings, null));

    public override Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method, JsonMap? requestParams, ServicesSettings? overrideSettings) =>
        RequestString(uri, method, requestParams, null, overrideSettings);

    public override Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method, string? request, ServicesSettings? overrideSettings) =>
        RequestString(uri, method, request, null, overrideSettings, null);

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, string? request, ServiceSession? overrideSession, ServicesSettings? overrideSettings) =>
        RequestString(uri, method, request, overrideSession, overrideSettings, null);

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, string? request, ServiceSession? overrideSession, ServicesSettings? overrideSettings, Dictionary<string, string>? headers) =>
        CanCall(uri) ? DoRequest(uri, method, request, overrideSession, overrideSettings, headers) : Refused<string?>();

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings) =>
        RequestString(uri, method, requestParams, overrideSession, overrideSettings, null);

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings, Dictionary<string, string>? headers)
    {
        if (!CanCall(uri)) return Refused<string?>();
        return Serialize(requestParams, out var json) ? DoRequest(uri, method, json, overrideSession, overrideSettings, headers) : Unwritten();
    }

    public override Task<ServiceClientResult<string?>> SimpleRequestString(
        string uri, WebMethod method, JsonMap? requestParams, Dictionary<string, string>? headers, ServicesSettings? overrideSettings)
    {
        if (!CanCall(uri)) return Refused<string?>();
        return Serialize(requestParams, out var json) ? DoSimpleRequest(uri, method, json, headers, overrideSettings) : Unwritten();
    }

    public override Task<ServiceClientResult<string?>> SimpleRequestString(
        string uri, WebMethod method, string? jsonStr = null, Dictionary<string, string>? headers = null, ServicesSettings? overrideSettings = null) =>
        CanCall(uri) ? DoSimpleRequest(uri, method, jsonStr, headers, overrideSettings) : Refused<string?>();

    public override Task<ServiceClientResult<JsonMap>> SimpleRequestJson(
        string uri, WebMethod method, JsonMap? requestParams, Dictionary<string, string>? headers, ServicesSettings? overrideSettings) =>
        disposed ? Refused<JsonMap>(IsDisposed) : Decode(SimpleRequestString(uri, method, requestParams, headers, overrideSettings));

    public override Task<bool>? WaitForReady() => disposed ? null : waitForReadySrc.Task;

    public override void SetInternalAuth()
    {
        if (!disposed) IsInternalAuth = true;
    }

    public override void SetVtAppLoadId(long? id)
    {
        if (!disposed) VtAppLoadId = id;
    }

    public override void SetSession(ServiceSession? session)
    {
        if (disposed) return;
        if (this.session != null) this.session.TokenSet -= OnTokenSet;
        this.session = session;
        if (session == null) return;
        SessionIsSet?.Invoke(this, EventArgs.Empty);
        BroadcastIfReady();
        session.TokenSet += OnTokenSet;
    }

    protected abstract Task<ServiceClientResult<string?>> DoRequest(
        string uri, WebMethod method, string? jsonStr, ServiceSession? overrideSession, ServicesSettings? overrideSettings, Dictionary<string, string>? headers);

    protected abstract Task<ServiceClientResult<string?>> DoSimpleRequest(
        string uri, WebMethod method, string? jsonStr, Dictionary<string, string>? headers, ServicesSettings? overrideSettings);

    protected override void Dispose(bool disposing)
    {
        if (disposed) return;
        disposed = true;
        if (session != null) session.TokenSet -= OnTokenSet;
    }

    private void OnTokenSet(object? sender, EventArgs args) => BroadcastIfReady();

    private void BroadcastIfReady()
    {
        if (disposed) return;
        if (HasUserAuth)
        {
            Ready?.Invoke(this, EventArgs.Empty);
            waitForReadySrc.TrySetResult(true);
        }
        else if (waitForReadySrc.Task.IsCompleted) waitForReadySrc = new TaskCompletionSource<bool>();
    }

    private bool CanCall(string? uri)
    {
        var checks = new MultiPreconditions();
        checks.False(disposed, "disposed");
        checks.NotNull(uri, "uri");
        return checks.IsSuccessful;
    }

    private static bool Serialize(JsonMap? requestParams, out string? json)
    {
        json = null;
        if (requestParams == null) return true;
        try
        {
            json = Json.Serialize(requestParams);
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException or NotSupportedException or FormatException)
        {
            return false;
        }
        return json != null;
    }

    private static Task<ServiceClientResult<string?>> Unwritten() =>
        Task.FromResult(new ServiceClientResult<string?>(TransportError.CouldNotSerializeRequest, null, null));

    private static Task<ServiceClientResult<T>> Refused<T>(string message = IsDisposed + " or uri is null") =>
        Task.FromResult(new ServiceClientResult<T>(TransportError.PreconditionFailed, null, null, message));

    private static async Task<ServiceClientResult<JsonMap>> Decode(Task<ServiceClientResult<string?>> call)
    {
        var answer = await call.InPlace();
        if (!answer.IsSuccessful) return new ServiceClientResult<JsonMap>(answer.ErrorInfo!, answer.Request, answer.Response, answer.IsRetryable);
        return Json.Deserialize(answer.ResponseValue) is JsonMap map
            ? new ServiceClientResult<JsonMap>(map, answer.Request, answer.Response)
            : new ServiceClientResult<JsonMap>(TransportError.CouldNotDeserializeResponse, answer.Request, answer.Response);
    }
}

using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>Everything about a client but the sending.</summary>
public abstract class ServiceClientCommon : ServiceClientBase
{
    private const string IsDisposed = "Service Client is disposed";

    private ServiceSession? _session;
    private TaskCompletionSource<bool> _waitForReadySrc = new();
    private bool _disposed;

    public override event EventHandler? SessionIsSet;
    public override event EventHandler? Ready;

    public bool IsInternalAuth { get; private set; }
    public long? VtAppLoadId { get; private set; }

    public override bool HasUserAuth => !_disposed && _session is { HasToken: true } && !HasInternalAuth;
    public override bool HasInternalAuth => !_disposed && IsInternalAuth;
    public override ServiceSession? Session => _disposed ? null : _session;

    public override Task<ServiceClientResult<JsonMap>> RequestJson(string uri, WebMethod method, JsonMap? requestParams, ServicesSettings? overrideSettings) =>
        RequestJson(uri, method, requestParams, null, overrideSettings);

    public override Task<ServiceClientResult<JsonMap>> RequestJson(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings) =>
        Decode(RequestString(uri, method, requestParams, overrideSession, overrideSettings));

    public override Task<ServiceClientResult<JsonMap>> RequestJson(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings,
        Dictionary<string, string>? headers) =>
        Decode(RequestString(uri, method, requestParams, overrideSession, overrideSettings, headers));

    public override Task<ServiceClientResult<JsonMap>> RequestJsonWithString(
        string uri, WebMethod method, string? request, ServicesSettings? overrideSettings) =>
        _disposed ? Refused<JsonMap>(IsDisposed) : Decode(DoRequest(uri, method, request, null, overrideSettings, null));

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, JsonMap? requestParams, ServicesSettings? overrideSettings) =>
        RequestString(uri, method, requestParams, null, overrideSettings);

    public override Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method, string? request, ServicesSettings? overrideSettings) =>
        RequestString(uri, method, request, null, overrideSettings, null);

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, string? request, ServiceSession? overrideSession, ServicesSettings? overrideSettings) =>
        RequestString(uri, method, request, overrideSession, overrideSettings, null);

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, string? request, ServiceSession? overrideSession, ServicesSettings? overrideSettings,
        Dictionary<string, string>? headers) =>
        CanCall(uri) ? DoRequest(uri, method, request, overrideSession, overrideSettings, headers) : Refused<string?>();

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings) =>
        RequestString(uri, method, requestParams, overrideSession, overrideSettings, null);

    public override Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings,
        Dictionary<string, string>? headers)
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
        _disposed ? Refused<JsonMap>(IsDisposed) : Decode(SimpleRequestString(uri, method, requestParams, headers, overrideSettings));

    public override Task<bool>? WaitForReady() => _disposed ? null : _waitForReadySrc.Task;

    public override void SetInternalAuth()
    {
        if (!_disposed) IsInternalAuth = true;
    }

    public override void SetVtAppLoadId(long? id)
    {
        if (!_disposed) VtAppLoadId = id;
    }

    public override void SetSession(ServiceSession? session)
    {
        if (_disposed) return;
        if (_session != null) _session.TokenSet -= OnTokenSet;
        _session = session;
        if (session == null) return;
        SessionIsSet.Tell(this, EventArgs.Empty);
        BroadcastIfReady();
        session.TokenSet += OnTokenSet;
    }

    protected abstract Task<ServiceClientResult<string?>> DoRequest(
        string uri, WebMethod method, string? jsonStr, ServiceSession? overrideSession, ServicesSettings? overrideSettings,
        Dictionary<string, string>? headers);

    protected abstract Task<ServiceClientResult<string?>> DoSimpleRequest(
        string uri, WebMethod method, string? jsonStr, Dictionary<string, string>? headers, ServicesSettings? overrideSettings);

    protected override void Dispose(bool disposing)
    {
        if (_disposed) return;
        _disposed = true;
        if (_session != null) _session.TokenSet -= OnTokenSet;
    }

    private void OnTokenSet(object? sender, EventArgs args) => BroadcastIfReady();

    private void BroadcastIfReady()
    {
        if (_disposed) return;
        if (HasUserAuth)
        {
            Ready.Tell(this, EventArgs.Empty);
            _waitForReadySrc.TrySetResult(true);
        }
        else if (_waitForReadySrc.Task.IsCompleted) _waitForReadySrc = new TaskCompletionSource<bool>();
    }

    private bool CanCall(string? uri)
    {
        var checks = new MultiPreconditions();
        checks.False(_disposed, "disposed");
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
        // A page of whoever else answers at that address is no broken data, and would be reported as such every few seconds.
        return answer.ResponseValue.AsSpan().TrimStart().StartsWith('{') && Json.Deserialize(answer.ResponseValue) is JsonMap map
            ? new ServiceClientResult<JsonMap>(map, answer.Request, answer.Response)
            : new ServiceClientResult<JsonMap>(TransportError.CouldNotDeserializeResponse, answer.Request, answer.Response);
    }
}

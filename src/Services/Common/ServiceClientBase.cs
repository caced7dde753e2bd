using Orvane.Core.QLogger;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>
/// The one way to the publisher's services. <c>Request...</c> speaks for the player who has signed in; <c>SimpleRequest...</c> for nobody.
/// </summary>
public abstract class ServiceClientBase : Disposable
{
    private const string NotImplemented =
        "RequestString with overrideSession, defined in the base class for backwards compatibility, is not truly implemented in the base class";

    /// <summary>The token isn't accepted any more. Raised once for each token.</summary>
    public event EventHandler? SessionExpired;

    /// <summary>The publisher doesn't know the account any more.</summary>
    public event EventHandler? AccountDeleted;

    public abstract event EventHandler? SessionIsSet;

    /// <summary>There is a player with a token.</summary>
    public abstract event EventHandler? Ready;

    /// <summary>Signs in anew when the token is refused: true when there is another one, with which the refused call is made once more.</summary>
    public Func<Task<bool>>? RenewSession { get; set; }

    public abstract bool HasUserAuth { get; }
    public virtual bool HasInternalAuth => false;
    public abstract ServiceSession? Session { get; }
    public abstract ServicesSettings? Settings { get; }

    public virtual Task<ServiceClientResult<JsonMap>> RequestJson(string uri, WebMethod method) => RequestJson(uri, method, null, Settings);

    public virtual Task<ServiceClientResult<JsonMap>> RequestJson(string uri, WebMethod method, JsonMap? requestParams) =>
        RequestJson(uri, method, requestParams, Settings);

    public abstract Task<ServiceClientResult<JsonMap>> RequestJson(string uri, WebMethod method, JsonMap? requestParams, ServicesSettings? overrideSettings);

    public virtual Task<ServiceClientResult<JsonMap>> RequestJson(string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession) =>
        RequestJson(uri, method, requestParams, overrideSession, Settings);

    public abstract Task<ServiceClientResult<JsonMap>> RequestJson(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings);

    public abstract Task<ServiceClientResult<JsonMap>> RequestJson(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings,
        Dictionary<string, string>? headers);

    public virtual Task<ServiceClientResult<JsonMap>> RequestJsonWithString(string uri, WebMethod method, string? request) =>
        RequestJsonWithString(uri, method, request, Settings);

    public abstract Task<ServiceClientResult<JsonMap>> RequestJsonWithString(string uri, WebMethod method, string? request, ServicesSettings? overrideSettings);

    public virtual Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method, JsonMap? requestParams) =>
        RequestString(uri, method, requestParams, Settings);

    public abstract Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method, JsonMap? requestParams, ServicesSettings? overrideSettings);

    public virtual Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method) => RequestString(uri, method, (string?)null, Settings);

    public virtual Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method, string? request) =>
        RequestString(uri, method, request, Settings);

    public abstract Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method, string? request, ServicesSettings? overrideSettings);

    public virtual Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, string? request, ServiceSession? overrideSession, ServicesSettings? overrideSettings) =>
        Task.FromResult(new ServiceClientResult<string?>(new ErrorInfo(null, NotImplemented), null, null));

    public abstract Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, string? request, ServiceSession? overrideSession, ServicesSettings? overrideSettings,
        Dictionary<string, string>? headers);

    public virtual Task<ServiceClientResult<string?>> RequestString(string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession) =>
        RequestString(uri, method, requestParams, overrideSession, Settings);

    public abstract Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings);

    public abstract Task<ServiceClientResult<string?>> RequestString(
        string uri, WebMethod method, JsonMap? requestParams, ServiceSession? overrideSession, ServicesSettings? overrideSettings,
        Dictionary<string, string>? headers);

    public virtual Task<ServiceClientResult<string?>> SimpleRequestString(
        string uri, WebMethod method, JsonMap? requestParams, Dictionary<string, string>? headers) =>
        SimpleRequestString(uri, method, requestParams, headers, Settings);

    public abstract Task<ServiceClientResult<string?>> SimpleRequestString(
        string uri, WebMethod method, JsonMap? requestParams, Dictionary<string, string>? headers, ServicesSettings? overrideSettings);

    public virtual Task<ServiceClientResult<string?>> SimpleRequestString(
        string uri, WebMethod method, string? jsonStr = null, Dictionary<string, string>? headers = null, ServicesSettings? overrideSettings = null) =>
        Task.FromResult(new ServiceClientResult<string?>(TransportError.Unknown, null, null, "Calling an unimplemented virtual method."));

    public virtual Task<ServiceClientResult<JsonMap>> SimpleRequestJson(
        string uri, WebMethod method, JsonMap? requestParams, Dictionary<string, string>? headers) =>
        SimpleRequestJson(uri, method, requestParams, headers, Settings);

    public abstract Task<ServiceClientResult<JsonMap>> SimpleRequestJson(
        string uri, WebMethod method, JsonMap? requestParams, Dictionary<string, string>? headers, ServicesSettings? overrideSettings);

    /// <summary>Ends when there is a player with a token; null once disposed.</summary>
    public abstract Task<bool>? WaitForReady();

    /// <summary>From now on it speaks for the game itself, never for a player.</summary>
    public abstract void SetInternalAuth();

    public abstract void SetSession(ServiceSession? session);
    public abstract void SetVtAppLoadId(long? id);

    protected void RaiseSessionExpired(LoggerBase? logger) => EventsUtil.SafeInvoke(SessionExpired, logger, this, EventArgs.Empty);

    protected void RaiseAccountDeleted(LoggerBase? logger) => EventsUtil.SafeInvoke(AccountDeleted, logger, this, EventArgs.Empty);
}

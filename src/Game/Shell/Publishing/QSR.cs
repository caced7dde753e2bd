/*
 * Sends one request to a service and turns the JSON that comes back into a QSRResponse of the
 * caller's type. ServiceCall checks session and connection, fills in headers and body, sends, and
 * reports through the callback. Failures of the connection arrive there too, as the status
 * NoAnswer, while a forbidden AuthMode throws.
 */
using Orvane.Core.JsonUtil;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

/// <summary>One call of a service by its whole address, for the few that don't go through a package.</summary>
public static class QSR
{
    public enum AuthMode
    {
        TokenUser = 0,
        DirectApp = 1,

        /// <summary>Would let everybody be whom he says.</summary>
        DirectUser = 2,
    }

    public static void ServiceCall<T>(
        WebMethod method, string url, JsonMap? payload, AuthMode authMode, Action<T>? callback, ServiceSession? sessionOverride = null)
        where T : QSRResponse, new()
    {
        if (authMode == AuthMode.DirectUser) throw new InvalidOperationException("Unsafe direct-user auth");
        var session = sessionOverride ?? Packages.ServicesCommon?.Client?.Session;
        // CreateRequest stands last, so that no request is made without a session or while
        // offline.
        if (session == null || !Packages.IsOnline || Packages.Net!.WebClient.CreateRequest(method, url, null) is not { } request)
        {
            // Here the callback runs before ServiceCall returns.
            callback?.Invoke(new T { StatusCode = QSRResponse.NoAnswer });
            return;
        }

        request.Headers["App-Id"] = OrvaneConstants.AppId;
        if (authMode == AuthMode.TokenUser) request.Headers["Authorization"] = "Token " + session.Token;
        else request.Headers["auth-type"] = "app";
        if (payload != null)
        {
            request.Headers["Content-Type"] = "application/json";
            request.Text = Json.Serialize(payload);
        }

        request.Send().Callback(ended =>
        {
            // NoAnswer stays when sending failed or the text is empty; Initialize replaces it
            // otherwise.
            var response = new T { StatusCode = QSRResponse.NoAnswer };
            if (ended.IsCompletedSuccessfully && ended.Result.Response?.Text is { Length: > 0 } text) response.Initialize(Json.Deserialize(text) as JsonMap);
            request.Dispose();
            callback?.Invoke(response);
        });
    }
}

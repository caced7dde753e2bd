using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

/// <summary>The client of all services. What is meant for the game's own publisher never reaches the network.</summary>
public sealed class MarzelMatchWebClient(NetSettings settings, OwnPublisher publisher) : OstelWebClient(settings)
{
    /// <summary>What a player does is counted on his own machine, wherever his publisher is.</summary>
    private static readonly string[] StaysHere = ["track/", "log/"];

    public override WebRequestBase? CreateRequest(WebMethod method, string? url, byte[]? payload)
    {
        CreateOstelWebRequestProxy = IsOwn(url) ? () => new OwnPublisherRequest(publisher) : null;
        if (base.CreateRequest(method, url, payload) is not { } request) return null;
        request.Headers["x-request-timestamp"] = "1";
        request.StaysHere = OrvaneServicesUrls.Server != null && IsOwn(url);
        if (method != WebMethod.Get) request.Headers["x-request-id"] = Guid.NewGuid().ToString("N"); // so that a second try does nothing twice
        return request;
    }

    private static bool IsOwn(string? url)
    {
        if (url == null) return false;
        if (url.StartsWith(OrvaneServicesUrls.InProcess, StringComparison.Ordinal)) return true;
        var services = OrvaneServicesUrls.Of(OrvaneServicesEnvironment.Production);
        return url.StartsWith(services, StringComparison.Ordinal) && StaysHere.Any(url[services.Length..].StartsWith);
    }
}

using System.Globalization;
using static Orvane.Qkit.Net.NSURLError;

namespace Orvane.Qkit.Net;

/// <summary>Reads the texts by which whoever carries a request says why it failed.</summary>
public static class NetworkErrors
{
    public const string Lost = "The network connection was lost.";
    public const string TimedOut = "Request timeout";

    private static readonly (WebError Error, string[] Texts, string[] Beginnings)[] _known =
    [
        (WebError.NoDns, ["A server with the specified hostname could not be found."],
            ["Could not resolve host:", "Resolving host timed out:", "java.net.UnknownHostException:"]),
        (WebError.NoInternet,
            [
                "No internet connection found.", "The Internet connection appears to be offline.", "Network is unreachable",
                "Cannot resolve destination host", "No Internet Connection"],
            ["java.net.NoRouteToHostException:"]),
        (WebError.Timeout, ["timeout exceeded", TimedOut], ["java.net.SocketTimeoutException:"]),
        (WebError.NetworkingError, [Lost], []),
    ];

    public static WebError GetWebError(string? text)
    {
        if (string.IsNullOrEmpty(text)) return WebError.None;
        var code = ParseiOSErrorCodeFromErrorString(text);
        if (code is >= 0 or NSURLErrorUnknown)
        {
            foreach (var (error, texts, beginnings) in _known)
                if (texts.Contains(text) || beginnings.Any(beginning => text.StartsWith(beginning, StringComparison.Ordinal))) return error;
            return WebError.UnknownError;
        }
        return code switch
        {
            >= NSURLErrorClientCertificateRejected and <= NSURLErrorSecureConnectionFailed => WebError.SslError,
            NSURLErrorDNSLookupFailed or NSURLErrorCannotFindHost => WebError.NoDns,
            NSURLErrorUnsupportedURL or NSURLErrorBadURL => WebError.BadRequest,
            NSURLErrorTimedOut => WebError.Timeout,
            NSURLErrorNotConnectedToInternet or NSURLErrorNetworkConnectionLost or NSURLErrorCannotConnectToHost => WebError.NoInternet,
            _ => WebError.UnknownError,
        };
    }

    /// <summary>Whether the same try, made again at once, may succeed.</summary>
    public static bool IsRetryableLowLevelNetworkError(string? text)
    {
        if (string.IsNullOrEmpty(text)) return false;
        return ParseiOSErrorCodeFromErrorString(text) switch
        {
            NSURLErrorUnknown => text is Lost or "An SSL error has occurred and a secure connection to the server cannot be made."
                || text.StartsWith("javax.net.ssl.SSLHandshakeException:", StringComparison.Ordinal)
                || text.StartsWith("javax.net.ssl.SSLException: SSL handshake", StringComparison.Ordinal),
            >= NSURLErrorClientCertificateRejected and <= NSURLErrorSecureConnectionFailed or NSURLErrorUserAuthenticationRequired
                or NSURLErrorUserCancelledAuthentication or NSURLErrorNotConnectedToInternet or NSURLErrorResourceUnavailable or NSURLErrorDNSLookupFailed
                or NSURLErrorNetworkConnectionLost or NSURLErrorCannotConnectToHost or NSURLErrorCannotFindHost => true,
            _ => false,
        };
    }

    /// <summary>The number before the first comma; -1 without one.</summary>
    private static NSURLError ParseiOSErrorCodeFromErrorString(string text)
    {
        var comma = text.IndexOf(',');
        return comma >= 0 && int.TryParse(text.AsSpan(0, comma), NumberStyles.Integer, CultureInfo.InvariantCulture, out var code)
            ? (NSURLError)code
            : NSURLErrorUnknown;
    }
}

/*
 * Sorts failed requests by a set Error or a Status from 400; null is neither.
 */
namespace Orvane.Ads.Engine;

/// <summary>How a request has failed.</summary>
public static class WebRequestHelper
{
    public static bool IsConnectionError(WebRequest? request) => request is { Error: not null };
    public static bool IsProtocolError(WebRequest? request) => request is { Status: >= 400 };
}

/*
 * Sends an HTTP request synchronously and turns every refusal, timeout and error status into an
 * HttpRequestException. The public method logs the start and the outcome around Send, which checks
 * the address, applies the time limit and checks the status. A returned response has a success
 * status and an unread body, and belongs to the caller, who must dispose it.
 */
namespace Orvane.Glenmark.DLC;

public static class HttpResponseHelper
{
    /// <summary>Sends the request, and comes back with the head of the answer.</summary>
    /// <exception cref="HttpRequestException">No answer, or one that says no; then with its status.</exception>
    public static HttpResponseMessage GetResponseLoggingWrapper(
        HttpClient client, HttpRequestMessage request, int timeoutInMilliseconds, ILogger? logger, string operationName)
    {
        logger.Trace("{0}: HTTP request starting...", operationName);
        try
        {
            var response = Send(client, request, timeoutInMilliseconds);
            logger.Trace("{0}: Got response: HttpStatusCode.{1} ({2})", operationName, response.StatusCode, (int)response.StatusCode);
            return response;
        }
        catch (HttpRequestException error)
        {
            // A status is there only if the server answered. A refused address or a timeout
            // carries none.
            if (error.StatusCode is { } status)
                logger.Trace("{0}: WebException {1} with HttpStatusCode.{2} ({3})", operationName, error.Message, status, (int)status);
            else logger.Trace("{0}: WebException {1} with no Response", operationName, error.Message);
            throw;
        }
    }

    private static HttpResponseMessage Send(HttpClient client, HttpRequestMessage request, int timeoutInMilliseconds)
    {
        // content becomes part of the game: nobody on the way may change it
        if (request.RequestUri is not { } address || address.Scheme != Uri.UriSchemeHttps && !address.IsLoopback)
            throw new HttpRequestException($"Content is only fetched over https: {request.RequestUri}");
        // Limits the wait for the headers only; reading the body happens after this source is
        // gone.
        using var timeout = new CancellationTokenSource(timeoutInMilliseconds);
        try
        {
            // Returns once the headers are in, so a large file isn't gathered in memory first.
            var response = client.Send(request, HttpCompletionOption.ResponseHeadersRead, timeout.Token);
            if (response.IsSuccessStatusCode) return response;
            // Nobody else gets to see this response, so it is closed here. A 404, for example,
            // reaches the caller as an exception with StatusCode 404.
            response.Dispose();
            throw new HttpRequestException($"The server answered {(int)response.StatusCode}.", null, response.StatusCode);
        }
        catch (OperationCanceledException error)
        {
            throw new HttpRequestException($"No answer within {timeoutInMilliseconds} ms.", error);
        }
    }
}

/*
 * Offers a web server's files under one root address, for reading only. FileExists and
 * GetFileLength send a HEAD request through Ask, while Open hands the address, the time limits and
 * the shared client to an HttpFileStream, which sends its own requests. The client lives as long
 * as this object, so streams must be finished with before it is disposed.
 */
using System.Globalization;
using System.Net;

namespace Orvane.Glenmark.DLC;

/// <summary>The files of a web server. They can be read, from any place in them.</summary>
public class HttpFileSystem : FileSystem
{
    private static readonly char[] trimChars = ['/'];

    private readonly HttpClient _client;

    public HttpFileSystem(
        DlcFrameworkConfig config, string remoteUriRoot, int timeoutForRequestsInMilliseconds, int timeoutForReadWriteInMilliseconds) : base(config)
    {
        // GetFullPath puts in the slash itself, so "packs//" and "a.bin" give "packs/a.bin".
        RemoteUriRoot = remoteUriRoot.TrimEnd(trimChars);
        (TimeoutForRequestsInMilliseconds, TimeoutForReadWriteInMilliseconds) = (timeoutForRequestsInMilliseconds, timeoutForReadWriteInMilliseconds);
        // Redirects aren't followed; FileExists counts 301 and 302 as a missing file. Replacing
        // connections after five minutes lets a long-running program notice a changed DNS entry.
        var handler = new SocketsHttpHandler { AllowAutoRedirect = false, PooledConnectionLifetime = TimeSpan.FromMinutes(5) };
        // A configured validator decides alone, even where the platform found errors; without one,
        // a certificate passes only if the platform found none. The configuration is read at each
        // handshake, so a validator set later holds for new connections.
        handler.SslOptions.RemoteCertificateValidationCallback = (sender, certificate, chain, errors) =>
            config.SslCertificateValidator?.ValidateCertificate(sender, certificate, chain, errors) ?? errors == 0;
        // Requests and reads get their own limits; the client's default of 100 seconds would
        // otherwise apply on top of them.
        _client = new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }

    public string RemoteUriRoot { get; }

    /// <summary>For the beginning of an answer. It holds from the next request on.</summary>
    public int TimeoutForRequestsInMilliseconds { get; set; }

    /// <summary>For each piece of a file.</summary>
    public int TimeoutForReadWriteInMilliseconds { get; set; }

    public override bool CanSeek => true;

    public override string GetFullPath(string relativePath) => $"{RemoteUriRoot}/{relativePath}";

    public override bool FileExists(string relativePath)
    {
        try
        {
            // Other failures, such as a 500 or a lost connection, go on to the caller, so that a
            // server in trouble isn't taken for one without the file.
            using var response = Ask("FileExists(HEAD {0})", relativePath);
            return response.StatusCode == HttpStatusCode.OK;
        }
        catch (HttpRequestException error) when (error.StatusCode is HttpStatusCode.MovedPermanently or HttpStatusCode.Found
            or HttpStatusCode.NotFound or HttpStatusCode.Gone)
        {
            return false;
        }
    }

    public override long GetFileLength(string relativePath)
    {
        using var response = Ask("GetFileLength(HEAD {0})", relativePath);
        // -1 if the server names no length, so callers have to check before they add or compare.
        return response.Content.Headers.ContentLength ?? -1;
    }

    public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare)
    {
        if (fileMode != FileMode.Open || fileAccess != FileAccess.Read || fileShare != FileShare.None)
            throw new NotSupportedException("HttpFileSystem currently only supports FileMode.Open, FileAccess.Read, FileShare.None");
        // This already sends a HEAD request, so opening can wait or fail before anything is read.
        return new HttpFileStream(Config, _client, GetFullPath(relativePath), TimeoutForRequestsInMilliseconds, TimeoutForReadWriteInMilliseconds);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing) _client.Dispose();
        base.Dispose(disposing);
    }

    private HttpResponseMessage Ask(string operation, string relativePath)
    {
        var path = GetFullPath(relativePath);
        using var request = new HttpRequestMessage(HttpMethod.Head, path);
        // The operation's {0} is filled with the full address, for the log.
        return HttpResponseHelper.GetResponseLoggingWrapper(
            _client, request, TimeoutForRequestsInMilliseconds, Config.Logger, string.Format(CultureInfo.InvariantCulture, operation, path));
    }
}

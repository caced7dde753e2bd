/*
 * Reads one web file as a seekable, read-only stream. The constructor asks for the length with a
 * HEAD request; the first Read sends the GET, and later reads carry on through the same response.
 * Setting Position to another value, directly or through Seek, drops that response and sends a new
 * GET at once. The response, its stream, the length and the position are shared by these methods
 * without a lock, so calls must not overlap.
 */
using System.Net;
using System.Net.Http.Headers;

namespace Orvane.Glenmark.DLC;

/// <summary>One file of a web server. Nothing is fetched before it is read, and then from where it stands.</summary>
public class HttpFileStream : Stream
{
    /// <summary>
    /// It belongs to whoever passed it in, as HttpFileSystem does; disposing of this stream leaves
    /// it open for other files.
    /// </summary>
    private readonly HttpClient _client;
    /// <summary>
    /// Null means that no answer is open, and Read then asks for one at the current position. This
    /// is also the state after a request that threw before it gave a response.
    /// </summary>
    private HttpResponseMessage? response;
    private Stream? responseStream;
    private long length;
    private long position;

    public HttpFileStream(DlcFrameworkConfig config, HttpClient client, string uri, int timeoutForRequestsInMilliseconds, int timeoutForReadWriteInMilliseconds)
    {
        (Config, _client, Uri) = (config, client, uri);
        (TimeoutForRequestsInMilliseconds, TimeoutForReadWriteInMilliseconds) = (timeoutForRequestsInMilliseconds, timeoutForReadWriteInMilliseconds);
        using var request = new HttpRequestMessage(HttpMethod.Head, uri);
        using var head = HttpResponseHelper.GetResponseLoggingWrapper(
            client, request, timeoutForRequestsInMilliseconds, config.Logger, $"HttpFileStream(HEAD {uri})");
        // -1 stands for a server that names no length.
        length = head.Content.Headers.ContentLength ?? -1;
    }

    public DlcFrameworkConfig Config { get; }
    public string Uri { get; }
    public int TimeoutForRequestsInMilliseconds { get; }
    public int TimeoutForReadWriteInMilliseconds { get; }

    /// <summary>Of the last answer that held a part of the file.</summary>
    public HttpStatusCode? StatusCode { get; private set; }

    public override bool CanRead => true;
    public override bool CanSeek => true;
    public override bool CanWrite => false;

    /// <summary>What the server said last: the file's, or what is left of it from the place that was asked for.</summary>
    public override long Length => length;

    /// <exception cref="SeekFailedException">The server sends the whole file instead; that is what can be read now.</exception>
    public override long Position
    {
        get => position;
        set
        {
            if (value == position) return;
            // The old answer has to go first: its remaining bytes belong to the old place, and it
            // would keep its connection.
            CleanupResponse();
            MakeWebRequest(value);
        }
    }

    public override int Read(byte[] buffer, int offset, int count)
    {
        if (response == null) MakeWebRequest(position);
        // The time runs anew for each Read, so a long download may take longer in all, as long as
        // no single wait does.
        using var timeout = new CancellationTokenSource(TimeoutForReadWriteInMilliseconds);
        try
        {
            var read = responseStream!.ReadAsync(buffer.AsMemory(offset, count), timeout.Token).AsTask().GetAwaiter().GetResult();
            position += read;
            return read;
        }
        catch (OperationCanceledException error)
        {
            // A wait that ran out is reported as a failed request, so callers needn't tell it from
            // a cancellation of their own.
            throw new HttpRequestException($"Nothing more came within {TimeoutForReadWriteInMilliseconds} ms.", error);
        }
    }

    public override long Seek(long offset, SeekOrigin origin)
    {
        // Length can be -1 or only a remainder, so SeekOrigin.End has no firm base here and is
        // refused.
        Position = origin switch
        {
            SeekOrigin.Begin => offset,
            SeekOrigin.Current => position + offset,
            _ => throw new NotSupportedException(),
        };
        return position;
    }

    public override void Flush() => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    protected override void Dispose(bool disposing)
    {
        if (disposing) CleanupResponse();
        base.Dispose(disposing);
    }

    private void MakeWebRequest(long resumeAtOffset)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, Uri);
        // The range has no end: 500 becomes "bytes=500-". At 0 no range is sent, and the plain GET
        // brings the whole file.
        if (resumeAtOffset is >= 1 and < int.MaxValue) request.Headers.Range = new RangeHeaderValue(resumeAtOffset, null);
        response = HttpResponseHelper.GetResponseLoggingWrapper(
            _client, request, TimeoutForRequestsInMilliseconds, Config.Logger, $"MakeWebRequest(GET {Uri} at offset {resumeAtOffset})");
        responseStream = response.Content.ReadAsStream();
        // After a partial answer this is the remainder: from 500 in a file of 2000 bytes, it
        // becomes 1500 while position becomes 500.
        length = response.Content.Headers.ContentLength ?? -1;
        StatusCode = response.StatusCode;
        // Only 206 shows that the server kept to the range. A 200 brings the bytes from the file's
        // start, and reading them as if they began at the offset would corrupt a resumed download.
        if (StatusCode == HttpStatusCode.PartialContent) position = resumeAtOffset;
        else if (resumeAtOffset > 0)
            throw new SeekFailedException(
                $"Attempted to resume at offset {resumeAtOffset}, but got an unexpected response code: {StatusCode} ({(int)StatusCode})");
    }

    private void CleanupResponse()
    {
        responseStream?.Dispose();
        response?.Dispose();
        (response, responseStream) = (null, null);
    }
}

using System.Net;
using System.Text;

namespace Stage;

/// <summary>
/// Asks a web server for something, beside the game: it is sent on other threads, and its answer appears between two ticks. A routine can
/// wait for it. Nothing is thrown; an answer that never came has an error.
/// </summary>
public sealed class WebRequest(string method, string url, byte[]? body = null) : Wait, IDisposable
{
    private const int MostBytes = 64 << 20;
    private const int Piece = 1 << 14;
    private const int UnknownLength = 1 << 20;

    private static HttpClient? _client;

    private readonly CancellationTokenSource _cancelling = new();
    private bool _isSent;
    private volatile float _downloadProgress;
    private volatile float _uploadProgress;

    /// <summary>Called on the main thread, once it is done.</summary>
    public event Action? Finished;

    public string Url => url;

    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Seconds for all of it; 0 is no limit.</summary>
    public float Timeout { get; set; } = 30;

    public bool IsDone { get; private set; }

    /// <summary>The server's, such as 200 or 404; 0 if none answered.</summary>
    public int Status { get; private set; }

    /// <summary>Why there is no answer; null if there is one, whatever it says.</summary>
    public string? Error { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    public Dictionary<string, string> AnswerHeaders { get; private set; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>From 0 to 1. When the server doesn't say how much there is, it grows slower and slower: one sees that something comes.</summary>
    public float DownloadProgress => _downloadProgress;

    public float UploadProgress => _uploadProgress;

    protected internal override bool IsOver => IsDone;

    public static WebRequest Get(string url) => new("GET", url);

    public static WebRequest Post(string url, string text, string contentType = "application/json") =>
        new("POST", url, Encoding.UTF8.GetBytes(text)) { Headers = { ["Content-Type"] = contentType } };

    public WebRequest Send()
    {
        if (_isSent) throw new InvalidOperationException($"{url} has been asked already");
        _isSent = true;
        // only the web: no address can reach the player's files
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps)
        {
            Finish(new() { Error = "Malformed URL" });
            return this;
        }

        if (Timeout > 0) _cancelling.CancelAfter(TimeSpan.FromSeconds(Timeout));
        Task.Run(async () =>
        {
            var answer = await Ask(address);
            MainThread.Post(() => Finish(answer));
        });
        return this;
    }

    /// <summary>Gives up on it; nobody is told.</summary>
    public void Dispose()
    {
        Finished = null;
        _cancelling.Cancel();
    }

    private async Task<Answer> Ask(Uri address)
    {
        try
        {
            using var message = new HttpRequestMessage(new HttpMethod(method), address);
            if (body != null) message.Content = new Upload(body, sent => _uploadProgress = sent);
            foreach (var (name, value) in Headers)
                if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
            using var response = await Client().SendAsync(message, HttpCompletionOption.ResponseHeadersRead, _cancelling.Token).ConfigureAwait(false);
            _uploadProgress = 1;
            var answer = new Answer { Status = (int)response.StatusCode };
            foreach (var (name, values) in response.Headers.Concat(response.Content.Headers)) answer.Headers[name] = string.Join(", ", values);
            answer.Bytes = await Read(response.Content).ConfigureAwait(false);
            return answer;
        }
        catch (OperationCanceledException)
        {
            return new() { Error = "Request timeout" };
        }
        catch (HttpRequestException error)
        {
            return new()
            {
                Error = error.HttpRequestError switch
                {
                    HttpRequestError.NameResolutionError => "Could not resolve host: " + address.Host,
                    HttpRequestError.ConnectionError => "Network is unreachable",
                    HttpRequestError.SecureConnectionError => "An SSL error has occurred and a secure connection to the server cannot be made.",
                    _ => "The network connection was lost.",
                },
            };
        }
        catch (IOException)
        {
            return new() { Error = "The network connection was lost." };
        }
        catch (Exception error)
        {
            return new() { Error = error.Message };
        }
    }

    private async Task<byte[]> Read(HttpContent content)
    {
        var length = content.Headers.ContentLength ?? 0;
        if (length > MostBytes) throw new InvalidDataException("The answer is too long");
        using var bytes = new MemoryStream((int)length);
        using var stream = await content.ReadAsStreamAsync(_cancelling.Token).ConfigureAwait(false);
        var piece = new byte[Piece];
        for (int count; (count = await stream.ReadAsync(piece, _cancelling.Token).ConfigureAwait(false)) > 0;)
        {
            bytes.Write(piece, 0, count);
            if (bytes.Length > MostBytes) throw new InvalidDataException("The answer is too long");
            _downloadProgress = length > 0 ? Math.Min(1, bytes.Length / (float)length) : bytes.Length / (float)(bytes.Length + UnknownLength);
        }

        _downloadProgress = 1;
        return bytes.ToArray();
    }

    private void Finish(Answer answer)
    {
        (Status, Error, Bytes, AnswerHeaders, IsDone) = (answer.Status, answer.Error, answer.Bytes, answer.Headers, true);
        Finished?.Invoke();
    }

    private static HttpClient Client() => _client ??= new HttpClient(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All, PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    { Timeout = System.Threading.Timeout.InfiniteTimeSpan };

    /// <summary>Goes out piece by piece, and says after each which share of it has gone.</summary>
    private sealed class Upload(byte[] body, Action<float> report) : HttpContent
    {
        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) =>
            SerializeToStreamAsync(stream, context, CancellationToken.None);

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken cancellationToken)
        {
            for (var sent = 0; sent < body.Length;)
            {
                var length = Math.Min(Piece, body.Length - sent);
                await stream.WriteAsync(body.AsMemory(sent, length), cancellationToken).ConfigureAwait(false);
                report((sent += length) / (float)body.Length);
            }
        }

        protected override bool TryComputeLength(out long length)
        {
            length = body.Length;
            return true;
        }
    }

    private sealed class Answer
    {
        public int Status;
        public string? Error;
        public byte[] Bytes = [];
        public Dictionary<string, string> Headers = new(StringComparer.OrdinalIgnoreCase);
    }
}

using System.Net;

namespace Tests;

/// <summary>A web server with content, as good or as bad as a test wants it.</summary>
public sealed class ContentServer : IDisposable
{
    private const int MostBeforeCut = 4000;

    private readonly HttpListener _listener;

    public ContentServer()
    {
        _listener = LocalServer.Open(out var port);
        Address = $"http://127.0.0.1:{port}/content";
        new Thread(Serve) { IsBackground = true }.Start();
    }

    public enum Fault
    {
        None,
        Cut,
        NoRanges,
        WrongBytes,
        Endless,
        Stalled,
        Broken,
    }

    public string Address { get; private set; } = "";
    public Dictionary<string, byte[]> Files { get; } = [];
    public Fault Mode { get; set; }

    /// <summary>Where each reading began.</summary>
    public List<long> Reads { get; } = [];

    public void Dispose() => _listener.Close();

    private void Serve()
    {
        while (_listener.IsListening)
            try
            {
                Answer(_listener.GetContext());
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or IOException)
            {
                // the reader has gone, or the test is over
            }
    }

    private void Answer(HttpListenerContext call)
    {
        using var response = call.Response;
        if (!Files.TryGetValue(Uri.UnescapeDataString(call.Request.Url!.AbsolutePath["/content/".Length..]), out var bytes))
        {
            response.StatusCode = 404;
            return;
        }

        if (Mode == Fault.Broken)
        {
            response.StatusCode = 500;
            return;
        }

        response.ContentLength64 = bytes.Length;
        if (call.Request.HttpMethod == "HEAD") return;
        var start = 0;
        if (call.Request.Headers["Range"] is { } range && Mode != Fault.NoRanges)
        {
            start = int.Parse(range["bytes=".Length..^1]);
            response.StatusCode = start < bytes.Length ? 206 : 416;
            if (response.StatusCode == 416) return;
        }

        lock (Reads) Reads.Add(start);
        var rest = bytes[start..];
        if (Mode == Fault.WrongBytes) Array.Fill(rest, (byte)'x');
        if (Mode == Fault.Endless) rest = [.. rest, .. new byte[100_000]];
        response.ContentLength64 = rest.Length;
        var isCut = Mode is Fault.Cut or Fault.Stalled && rest.Length > MostBeforeCut;
        response.OutputStream.Write(rest, 0, isCut ? MostBeforeCut : rest.Length);
        if (Mode == Fault.Stalled) Thread.Sleep(400);
        if (isCut) response.Abort();
    }
}

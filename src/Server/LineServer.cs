using System.Buffers;
using System.IO.Pipelines;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Threading.Channels;
using Orvane.Publishing;

namespace Orvane.Serving;

/// <summary>Brings the publisher's news to the games: one connection each, a text in each line.</summary>
internal sealed class LineServer(Publisher publisher, IPAddress address, int port, X509Certificate2? certificate) : IAsyncDisposable
{
    private const int LongestLine = 8192;
    private const int MostWaiting = 1000;
    private const int MostLines = 2000;

    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan LongestGreeting = TimeSpan.FromSeconds(10);

    private readonly TcpListener _listener = new(address, port);
    private readonly CancellationTokenSource _end = new();
    private Task _work = Task.CompletedTask;
    private int _open;

    /// <exception cref="SocketException">The port is taken.</exception>
    public void Start()
    {
        _listener.Start();
        _work = Task.WhenAll(Listen(), DropSilent());
    }

    public async ValueTask DisposeAsync()
    {
        await _end.CancelAsync().ConfigureAwait(false);
        _listener.Stop();
        await _work.ConfigureAwait(false);
        _end.Dispose();
    }

    private async Task Listen()
    {
        var lines = new HashSet<Task>();
        while (!_end.IsCancellationRequested)
        {
            try
            {
                var client = await _listener.AcceptTcpClientAsync(_end.Token).ConfigureAwait(false);
                if (Volatile.Read(ref _open) >= MostLines) client.Dispose();
                else lines.Add(Serve(client));
                lines.RemoveWhere(static line => line.IsCompleted);
            }
            catch (Exception error) when (error is OperationCanceledException or SocketException)
            {
                // ended, or somebody hung up before he was answered
            }
        }

        await Task.WhenAll(lines).ConfigureAwait(false);
    }

    private async Task DropSilent()
    {
        while (!_end.IsCancellationRequested)
        {
            publisher.Lines.DropSilent();
            await Task.Delay(Pause, _end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    private async Task Serve(TcpClient client)
    {
        Interlocked.Increment(ref _open);
        using var hangUp = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
        var outbox = Channel.CreateBounded<string>(new BoundedChannelOptions(MostWaiting) { SingleReader = true });
        Lines.Line? line = null;
        try
        {
            using (client)
            {
                client.NoDelay = true;
                await using var stream = await Secure(client.GetStream(), hangUp.Token).ConfigureAwait(false);
                line = publisher.Lines.Open(Send, HangUp);
                var sending = SendAll(stream, outbox.Reader, hangUp);
                await ReceiveAll(stream, line, hangUp.Token).ConfigureAwait(false);
                await hangUp.CancelAsync().ConfigureAwait(false);
                await sending.ConfigureAwait(false);
            }
        }
        catch (Exception error) when (error is IOException or OperationCanceledException or SocketException or InvalidDataException or System.Security.Authentication.AuthenticationException or ObjectDisposedException)
        {
            // the other side is gone
        }
        finally
        {
            line?.Close();
            Interlocked.Decrement(ref _open);
        }

        // Who doesn't take what he is sent is hung up on, and reads how things stand when he comes back.
        void Send(string text)
        {
            if (!outbox.Writer.TryWrite(text)) HangUp();
        }

        // Called with the publisher's locks held: what ends here must not run on this thread.
        void HangUp()
        {
            try
            {
                _ = hangUp.CancelAsync();
            }
            catch (ObjectDisposedException)
            {
                // he hung up at the same moment
            }
        }
    }

    private async Task<Stream> Secure(NetworkStream stream, CancellationToken end)
    {
        if (certificate == null) return stream;
        var secure = new SslStream(stream);
        using var greeting = CancellationTokenSource.CreateLinkedTokenSource(end);
        greeting.CancelAfter(LongestGreeting); // nobody keeps a place without a word
        await secure.AuthenticateAsServerAsync(new SslServerAuthenticationOptions { ServerCertificate = certificate }, greeting.Token).ConfigureAwait(false);
        return secure;
    }

    private static async Task SendAll(Stream stream, ChannelReader<string> outbox, CancellationTokenSource hangUp)
    {
        try
        {
            await foreach (var text in outbox.ReadAllAsync(hangUp.Token).ConfigureAwait(false))
                await stream.WriteAsync(Encoding.UTF8.GetBytes(text + "\n"), hangUp.Token).ConfigureAwait(false);
        }
        catch (Exception error) when (error is IOException or OperationCanceledException or ObjectDisposedException)
        {
            await hangUp.CancelAsync().ConfigureAwait(false);
        }
    }

    private static async Task ReceiveAll(Stream stream, Lines.Line line, CancellationToken end)
    {
        var reader = PipeReader.Create(stream);
        while (true)
        {
            var read = await reader.ReadAsync(end).ConfigureAwait(false);
            var rest = read.Buffer;
            while (rest.PositionOf((byte)'\n') is { } at)
            {
                line.Receive(Encoding.UTF8.GetString(rest.Slice(0, at)));
                rest = rest.Slice(rest.GetPosition(1, at));
            }

            if (read.IsCompleted) return;
            if (rest.Length > LongestLine) throw new InvalidDataException("A line doesn't end.");
            reader.AdvanceTo(rest.Start, rest.End);
        }
    }
}

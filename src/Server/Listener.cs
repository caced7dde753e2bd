using System.Net.Sockets;
using System.Net.WebSockets;
using System.Threading.Channels;
using Orvane.Publishing;

namespace Orvane.Serving;

/// <summary>
/// One game that hears news, over whatever carries them. Who doesn't take what he is sent is hung up on, and reads how things stand when he comes back.
/// </summary>
internal sealed class Listener : IDisposable
{
    private const int MostWaiting = 1000;
    private const int MostLettersWaiting = 1 << 20;

    private readonly Channel<string> _outbox = Channel.CreateBounded<string>(new BoundedChannelOptions(MostWaiting) { SingleReader = true });
    private readonly CancellationTokenSource _hangUp;
    private readonly Lines.Line _line;
    private int _letters;

    public Listener(Publisher publisher, CancellationToken end)
    {
        _hangUp = CancellationTokenSource.CreateLinkedTokenSource(end);
        _line = publisher.Lines.Open(Send, HangUp);
    }

    public CancellationToken End => _hangUp.Token;

    public void Receive(string text) => _line.Receive(text);

    /// <summary>Until one of the two ends.</summary>
    public async Task Serve(Func<Task> receiveAll, Func<string, Task> send)
    {
        var sending = SendAll(send);
        try
        {
            await receiveAll().ConfigureAwait(false);
        }
        catch (Exception error) when (IsGoodbye(error) || error is InvalidDataException)
        {
            // the other side is gone, or talks nonsense
        }

        await _hangUp.CancelAsync().ConfigureAwait(false);
        await sending.ConfigureAwait(false);
    }

    public void Dispose()
    {
        _line.Close();
        _hangUp.Dispose();
    }

    private async Task SendAll(Func<string, Task> send)
    {
        try
        {
            await foreach (var text in _outbox.Reader.ReadAllAsync(End).ConfigureAwait(false))
            {
                await send(text).ConfigureAwait(false);
                Interlocked.Add(ref _letters, -text.Length);
            }
        }
        catch (Exception error) when (IsGoodbye(error))
        {
            await _hangUp.CancelAsync().ConfigureAwait(false);
        }
    }

    private static bool IsGoodbye(Exception error) =>
        error is IOException or OperationCanceledException or SocketException or WebSocketException or ObjectDisposedException;

    private void Send(string text)
    {
        if (Interlocked.Add(ref _letters, text.Length) > MostLettersWaiting || !_outbox.Writer.TryWrite(text)) HangUp();
    }

    /// <summary>Called with the publisher's locks held: what ends here must not run on this thread.</summary>
    private void HangUp()
    {
        try
        {
            _ = _hangUp.CancelAsync();
        }
        catch (ObjectDisposedException)
        {
            // he hung up at the same moment
        }
    }
}

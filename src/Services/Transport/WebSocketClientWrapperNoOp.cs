/*
 * Plays a socket in memory: Connect opens it and raises the open event from a pool thread, both
 * Send overloads answer on the caller's own thread, and Close marks it closed and raises the close
 * event. The factory makes a new one per call.
 */
using System.Net.WebSockets;
using System.Text;

namespace Orvane.Core.WebSocket;

/// <summary>A line without a network: it opens by itself, says everything back, and breaks at the word "error".</summary>
public sealed class WebSocketClientWrapperNoOp : WebSocketBase
{
    private const string Failure = "ERROR";

    private volatile ReadyState readyState = ReadyState.Closed;

    public override ReadyState ReadyState => readyState;

    public override void Connect(Uri url, IEnumerable<string> protocols)
    {
        if (!Preconditions.NotNull(url, "url") || !Preconditions.NotNull(protocols, "protocols")) return;
        // Set before the event is queued, so a handler already finds the line open.
        readyState = ReadyState.Open;
        Task.Run(FireOnOpen);
    }

    public override void Send(string data)
    {
        if (!Preconditions.NotNull(data, "data")) return;
        // The whole text must match, in any case: "Error" fails, while "an error" is echoed.
        if (data.Equals(Failure, StringComparison.OrdinalIgnoreCase)) FireOnError();
        else FireOnMessage(Either<string, byte[]>.Left(data));
    }

    public override void Send(byte[] data)
    {
        // Bytes come back as text, and aren't compared with the failure word.
        if (Preconditions.NotNull(data, "data")) FireOnMessage(Either<string, byte[]>.Left(Encoding.UTF8.GetString(data)));
    }

    public override void Close(ushort code, string reason)
    {
        readyState = ReadyState.Closed;
        FireOnClose((ushort)WebSocketCloseStatus.Empty, "", true);
    }
}

public sealed class WebSocketTestFactory : WebSocketFactoryBase
{
    protected override WebSocketBase CreateWebSocket() => new WebSocketClientWrapperNoOp();
}

/*
 * Sends and receives text over a WebSocket, where each message is one line and needs no delimiter.
 * Connect creates the socket under stateLock and attaches the handlers; these move the state on,
 * hand over messages and clean up at the end. Each handler first compares the sender with _socket,
 * so that a replaced socket has no more say. CloseConnection is the one place that detaches and
 * disposes it, called by Cleanup under the lock.
 */
using System.Text;
using Orvane.Core.Tasks;
using Orvane.Core.WebSocket;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Lines over HTTP, a message for each: for where nothing else gets through.</summary>
public sealed class TransportWebSocket(ThreadDispatcherBase threadDispatcher, BeaconSettings settings, WebSocketFactoryBase webSocketFactory)
    : TransportCommon(threadDispatcher)
{
    private const ushort NormalClosure = 1000;

    private WebSocketBase? _socket;

    public override bool Connect()
    {
        if (!TransitionState(State.Disconnected, State.Connecting)) return false;
        try
        {
            WebSocketBase connection;
            lock (stateLock)
            {
                // Listeners may run inside TransitionState and may have disconnected or connected
                // anew; a second socket would then push out theirs.
                if (State != State.Connecting || _socket != null) return false; // whoever heard of it has changed his mind
                _socket = connection = webSocketFactory.New();
            }
            // Attached before Connect, so that no early event is missed.
            connection.OnOpen += OnOpenHandler;
            connection.OnMessage += OnMessageHandler;
            connection.OnClose += OnCloseHandler;
            connection.OnError += OnErrorHandler;
            connection.Connect(settings.WebSocketUri, []);
            return true;
        }
        catch (Exception)
        {
            Disconnect();
            return false;
        }
    }

    /// <summary>An open one says good-bye first, and is gone when the other side has heard it.</summary>
    public override void Disconnect()
    {
        if (State == State.Disconnected) return;
        // After Close the state stays Disconnecting until OnCloseHandler or OnErrorHandler cleans
        // up. A second call meanwhile fails the transition and cleans up at once.
        if (_socket is { ReadyState: ReadyState.Open } connection && TransitionState(State.Connected, State.Disconnecting)) connection.Close(NormalClosure, "");
        else Cleanup();
    }

    public override void Send(string msg)
    {
        if (State == State.Connected && _socket is { ReadyState: ReadyState.Open } connection) connection.Send(msg);
    }

    protected override void CloseConnection()
    {
        if (_socket is not { } connection) return;
        _socket = null;
        // Detached before closing, so that the socket's own close event doesn't lead back here.
        connection.OnOpen -= OnOpenHandler;
        connection.OnMessage -= OnMessageHandler;
        connection.OnClose -= OnCloseHandler;
        connection.OnError -= OnErrorHandler;
        // After a good-bye from Disconnect it is no longer open and isn't closed twice.
        if (connection.ReadyState == ReadyState.Open) connection.Close(NormalClosure, "");
        connection.Dispose();
    }

    private void OnOpenHandler(object? sender, WebSocketOpenEventArgs args)
    {
        // If the attempt was given up before the socket opened, the socket is dropped.
        if (sender == _socket && !TransitionState(State.Connecting, State.Connected)) Cleanup();
    }

    private void OnMessageHandler(object? sender, WebSocketMessageEventArgs args)
    {
        // Binary messages are read as UTF-8. What arrives after Disconnect has begun is dropped.
        if (sender == _socket && State == State.Connected) InvokeMessageReceived(args.Data.Match(static text => text, Encoding.UTF8.GetString));
    }

    private void OnCloseHandler(object? sender, WebSocketCloseEventArgs args) => EndOf(sender);

    private void OnErrorHandler(object? sender, WebSocketErrorEventArgs args) => EndOf(sender);

    /// <summary>What an earlier connection still has to say doesn't end the one that stands.</summary>
    private void EndOf(object? connection)
    {
        // An error and a close may both come; the first clears _socket, so the second does
        // nothing.
        if (connection == _socket) Cleanup();
    }
}

using Orvane.Core.Tasks;

namespace Orvane.Core.WebSocket;

public enum ReadyState : ushort
{
    Connecting = 0,
    Open = 1,
    Closing = 2,
    Closed = 3,
}

public sealed class WebSocketOpenEventArgs : EventArgs;

public sealed class WebSocketErrorEventArgs : EventArgs;

public sealed class WebSocketMessageEventArgs(Either<string, byte[]> data) : EventArgs
{
    public Either<string, byte[]> Data { get; } = data;
}

public sealed class WebSocketCloseEventArgs(ushort code, string reason, bool wasClean) : EventArgs
{
    public ushort Code { get; } = code;
    public string Reason { get; } = reason;
    public bool WasClean { get; } = wasClean;
}

/// <summary>A line over HTTP. Its events come on any thread.</summary>
public abstract class WebSocketBase : Disposable
{
    public event EventHandler<WebSocketOpenEventArgs>? OnOpen;
    public event EventHandler<WebSocketMessageEventArgs>? OnMessage;
    public event EventHandler<WebSocketCloseEventArgs>? OnClose;
    public event EventHandler<WebSocketErrorEventArgs>? OnError;

    public abstract ReadyState ReadyState { get; }

    /// <summary>Returns at once; what comes of it is told by the events.</summary>
    public abstract void Connect(Uri url, IEnumerable<string> protocols);

    public abstract void Send(string data);
    public abstract void Send(byte[] data);
    public abstract void Close(ushort code, string reason);

    protected void FireOnOpen() => OnOpen.Tell(this, new WebSocketOpenEventArgs());
    protected void FireOnMessage(Either<string, byte[]> data) => OnMessage.Tell(this, new WebSocketMessageEventArgs(data));
    protected void FireOnClose(ushort code, string reason, bool wasClean) => OnClose.Tell(this, new WebSocketCloseEventArgs(code, reason, wasClean));
    protected void FireOnError() => OnError.Tell(this, new WebSocketErrorEventArgs());
}

public abstract class WebSocketFactoryBase
{
    public WebSocketBase New() => CreateWebSocket();
    protected abstract WebSocketBase CreateWebSocket();
}

using System.Text;
using Orvane.Core.Tasks;

namespace Orvane.Qkit.Net;

/// <summary>Bytes to and from one other machine. Failures are results; whoever wants the game's thread goes there himself.</summary>
public abstract class TransportBase : Disposable
{
    public abstract bool Connected { get; }
    public abstract bool IsDisposed { get; }
    public abstract Task<Result> Connect(string host, int port);
    public abstract Task<TransportReadResult> Read(byte[] buffer, int offset, int size);
    public abstract Task<Result> Write(byte[] bytes, int offset, int size);

    public virtual Task<Result> Write(string message)
    {
        var bytes = Encoding.UTF8.GetBytes(message);
        return Write(bytes, 0, bytes.Length);
    }
}

public abstract class TransportFactoryBase
{
    public abstract TransportBase CreateTransport();
}

public sealed class TransportReadResult : Result
{
    public TransportReadResult(int bytesRead) : base(null) => BytesRead = bytesRead;

    public TransportReadResult(ErrorInfo errorInfo) : base(errorInfo)
    {
    }

    /// <summary>0 when the other side has ended the connection.</summary>
    public int BytesRead { get; }
}

using System.Net.Security;
using System.Net.Sockets;

namespace Orvane.Qkit.Net;

/// <summary>One connection; for the next one there is another.</summary>
/// <param name="isSecure">The other side shows who it is, and nobody on the way can read along.</param>
public sealed class TcpTransport(bool isSecure = false) : TransportBase
{
    private readonly TcpClient _client = new(AddressFamily.InterNetworkV6) { Client = { DualMode = true }, NoDelay = true };
    private Stream? _stream;
    private volatile bool _disposed;

    public override bool Connected => !_disposed && _client.Connected;
    public override bool IsDisposed => _disposed;

    private Stream Stream => _stream ?? throw new InvalidOperationException("There is no connection.");
    private static ErrorInfo Gone => new(null, "TcpTransport is disposed");

    public override async Task<Result> Connect(string host, int port)
    {
        if (_disposed) return Result.Error(Gone);
        try
        {
            await _client.ConnectAsync(host, port).ConfigureAwait(false);
            _stream = _client.GetStream();
            if (!isSecure) return Result.Success();
            var secure = new SslStream(_stream);
            _stream = secure;
            await secure.AuthenticateAsClientAsync(host).ConfigureAwait(false);
            return Result.Success();
        }
        catch (Exception) when (_disposed)
        {
            return Result.Success(); // it isn't wanted any more; Connected says that there is none
        }
        catch (Exception error)
        {
            return Result.Error(null, $"Error connecting to {host}:{port}", null, error);
        }
    }

    public override async Task<TransportReadResult> Read(byte[] buffer, int offset, int size)
    {
        if (_disposed) return new TransportReadResult(Gone);
        try
        {
            return new TransportReadResult(await Stream.ReadAsync(buffer.AsMemory(offset, size)).ConfigureAwait(false));
        }
        catch (Exception) when (_disposed)
        {
            return new TransportReadResult(0);
        }
        catch (Exception error)
        {
            return new TransportReadResult(new ErrorInfo(null, $"Error reading {size} bytes from the input stream.", null, error));
        }
    }

    public override async Task<Result> Write(byte[] bytes, int offset, int size)
    {
        if (_disposed) return Result.Error(Gone);
        try
        {
            await Stream.WriteAsync(bytes.AsMemory(offset, size)).ConfigureAwait(false);
            return Result.Success();
        }
        catch (Exception) when (_disposed)
        {
            return Result.Success();
        }
        catch (Exception error)
        {
            return Result.Error(null, "Error writing bytes to the input stream.", null, error);
        }
    }

    protected override void Dispose(bool disposing)
    {
        if (_disposed) return;
        _disposed = true;
        if (disposing) _client.Dispose();
    }
}

public sealed class TcpTransportFactory(bool isSecure = false) : TransportFactoryBase
{
    public override TransportBase CreateTransport() => new TcpTransport(isSecure);
}

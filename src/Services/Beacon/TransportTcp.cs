/*
 * Sends and receives text lines over a byte connection from the transport factory. Connect sets up
 * _socket under stateLock and starts Serve, which waits for the connection, then reads until it
 * ends and lets Take cut the bytes into lines. Failures go through EndOf to Disconnect and
 * Cleanup, which drop the socket and tell the new state. Work that goes on later keeps its own
 * connection and compares it with _socket, so old news can't touch a newer one.
 */
using System.Text;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Lines over a connection of bytes.</summary>
public sealed class TransportTcp(TransportFactoryBase transportFactory, ThreadDispatcherBase threadDispatcher, BeaconSettings settings)
    : TransportCommon(threadDispatcher)
{
    private const string EncoderDelimiter = "\r\n";
    private const byte DecoderDelimiter = 10;
    /// <summary>
    /// In bytes, 1,048,576. It is checked before each read, so a line can grow past it by up to one
    /// buffer before the connection is ended.
    /// </summary>
    private const int LongestLine = 1 << 20;

    private Net.TransportBase? _socket;

    public override bool Connect()
    {
        if (!TransitionState(State.Disconnected, State.Connecting)) return false;
        try
        {
            Net.TransportBase connection;
            lock (stateLock)
            {
                // Listeners may run inside TransitionState. One may have disconnected, or even
                // have connected anew, and then _socket is already taken.
                if (State != State.Connecting || _socket != null) return false; // whoever heard of it has changed his mind
                _socket = connection = transportFactory.CreateTransport();
            }
            // Not awaited: true only means that the attempt has begun. The outcome comes as a
            // change of state.
            _ = Serve(connection, connection.Connect(settings.Host, settings.Port));
            return true;
        }
        catch (Exception)
        {
            Disconnect();
            return false;
        }
    }

    public override void Disconnect()
    {
        if (State == State.Disconnected) return;
        if (_socket is { Connected: true }) TransitionState(State.Connected, State.Disconnecting);
        Cleanup();
    }

    public override void Send(string msg)
    {
        if (State != State.Connected || _socket is not { Connected: true } connection) return;
        // The connection is captured, so a write that fails late ends only the one it was made on.
        connection.Write(msg + EncoderDelimiter).Callback(ended =>
        {
            if (ended.IsFaulted || (ended.IsCompletedSuccessfully && !ended.Result.IsSuccessful)) EndOf(connection);
        });
    }

    protected override void CloseConnection()
    {
        var connection = _socket;
        // Cleared before Dispose, so that an end reported while disposing no longer matches in
        // EndOf.
        _socket = null;
        connection?.Dispose();
    }

    /// <summary>Each connection has a line of its own: the last bytes of one may still come while the next one begins.</summary>
    private async Task Serve(Net.TransportBase connection, Task<Result> connecting)
    {
        // Somebody may have answered who can't show who he is.
        if (await connecting.Ended() is { IsCompletedSuccessfully: true, Result.IsSuccessful: true }
            && connection.Connected
            && connection == _socket
            && TransitionState(State.Connecting, State.Connected))
        {
            var (buffer, line) = (new byte[settings.TransportBufferSize], new MemoryStream());
            while (line.Length <= LongestLine
                && await connection.Read(buffer, 0, buffer.Length)
                    .Ended() is { IsCompletedSuccessfully: true, Result: { IsSuccessful: true, BytesRead: > 0 and var count } })
            {
                // Whoever replaced or closed the connection has already seen to the state, so
                // EndOf isn't needed.
                if (connection != _socket || State != State.Connected) return;
                Take(buffer.AsSpan(0, count), line);
            }
        }
        // A failed attempt to connect arrives here too, and so gets back to Disconnected.
        EndOf(connection);
    }

    /// <summary>
    /// An unfinished line stays in the stream for the next read: "ab", then "c\nd" gives "abc" and
    /// keeps "d". Cutting before decoding works because byte 10 is never part of a longer UTF-8
    /// character.
    /// </summary>
    private void Take(ReadOnlySpan<byte> bytes, MemoryStream line)
    {
        foreach (var part in bytes)
        {
            if (part != DecoderDelimiter)
            {
                line.WriteByte(part);
                continue;
            }
            InvokeMessageReceived(Encoding.UTF8.GetString(line.GetBuffer(), 0, (int)line.Length));
            line.SetLength(0);
        }
    }

    /// <summary>What an earlier connection still has to say doesn't end the one that stands.</summary>
    private void EndOf(Net.TransportBase connection)
    {
        if (connection == _socket) Disconnect();
    }
}

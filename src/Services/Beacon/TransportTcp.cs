using System.Text;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Lines over a connection of bytes.</summary>
public sealed class TransportTcp(TransportFactoryBase transportFactory, ThreadDispatcherBase threadDispatcher, BeaconSettings settings) : TransportCommon(threadDispatcher)
{
    private const string EncoderDelimiter = "\r\n";
    private const byte DecoderDelimiter = 10;
    private const int LongestLine = 1 << 20;

    private Net.TransportBase? socket;

    public override bool Connect()
    {
        if (!TransitionState(State.Disconnected, State.Connecting)) return false;
        try
        {
            Net.TransportBase connection;
            lock (stateLock)
            {
                if (State != State.Connecting || socket != null) return false; // whoever heard of it has changed his mind
                socket = connection = transportFactory.CreateTransport();
            }
            connection.Connect(settings.Host, settings.Port).Callback(_ => OnBeginConnect(connection));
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
        if (socket is { Connected: true }) TransitionState(State.Connected, State.Disconnecting);
        Cleanup();
    }

    public override void Send(string msg)
    {
        if (State != State.Connected || socket is not { Connected: true } connection) return;
        connection.Write(msg + EncoderDelimiter).Callback(ended =>
        {
            if (ended.IsFaulted || (ended.IsCompletedSuccessfully && !ended.Result.IsSuccessful)) EndOf(connection);
        });
    }

    protected override void CloseConnection()
    {
        var connection = socket;
        socket = null;
        connection?.Dispose();
    }

    private void OnBeginConnect(Net.TransportBase connection)
    {
        if (connection.Connected && connection == socket && TransitionState(State.Connecting, State.Connected)) Receive(new Reading(connection, new byte[settings.TransportBufferSize], new MemoryStream()));
        else EndOf(connection);
    }

    private void Receive(Reading reading) => reading.Connection.Read(reading.Buffer, 0, reading.Buffer.Length).Callback(ended => ReceiveCallback(reading, ended));

    private void ReceiveCallback(Reading reading, Task<TransportReadResult> read)
    {
        var (connection, buffer, line) = reading;
        if (!read.IsCompletedSuccessfully || !read.Result.IsSuccessful || read.Result.BytesRead < 1)
        {
            EndOf(connection);
            return;
        }
        if (connection != socket || State != State.Connected) return;
        foreach (var part in buffer.AsSpan(0, read.Result.BytesRead))
        {
            if (part != DecoderDelimiter)
            {
                line.WriteByte(part);
                continue;
            }
            InvokeMessageReceived(Encoding.UTF8.GetString(line.GetBuffer(), 0, (int)line.Length));
            line.SetLength(0);
        }
        if (line.Length > LongestLine) EndOf(connection);
        else Receive(reading);
    }

    /// <summary>What an earlier connection still has to say doesn't end the one that stands.</summary>
    private void EndOf(Net.TransportBase connection)
    {
        if (connection == socket) Disconnect();
    }

    /// <summary>Each connection has its own: the last bytes of one may still come while the next one begins.</summary>
    private sealed record Reading(Net.TransportBase Connection, byte[] Buffer, MemoryStream Line);
}

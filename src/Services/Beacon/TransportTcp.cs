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

    private readonly byte[] buffer = new byte[settings.TransportBufferSize];
    private readonly MemoryStream stringBuffer = new(2 * settings.TransportBufferSize);
    private Net.TransportBase? socket;

    public override bool Connect()
    {
        if (!TransitionState(State.Disconnected, State.Connecting)) return false;
        try
        {
            Net.TransportBase connection;
            lock (stateLock) socket = connection = transportFactory.CreateTransport();
            stringBuffer.SetLength(0);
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
        if (connection.Connected && connection == socket && TransitionState(State.Connecting, State.Connected)) BeginReceive(connection);
        else EndOf(connection);
    }

    private void BeginReceive(Net.TransportBase connection) => connection.Read(buffer, 0, buffer.Length).Callback(ended => ReceiveCallback(connection, ended));

    private void ReceiveCallback(Net.TransportBase connection, Task<TransportReadResult> read)
    {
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
                stringBuffer.WriteByte(part);
                continue;
            }
            InvokeMessageReceived(Encoding.UTF8.GetString(stringBuffer.GetBuffer(), 0, (int)stringBuffer.Length));
            stringBuffer.SetLength(0);
        }
        if (stringBuffer.Length > LongestLine) EndOf(connection);
        else BeginReceive(connection);
    }

    /// <summary>What an earlier connection still has to say doesn't end the one that stands.</summary>
    private void EndOf(Net.TransportBase connection)
    {
        if (connection == socket) Disconnect();
    }
}

/*
 * Passes each call to one of several transports and hands on the news of that one only. When the
 * current one ends without having received a line that begins with "session ", the next call goes
 * to the one after it. The transports belong to this object and are disposed with it; at least one
 * is needed.
 */
using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Lines by whichever way gets through: one after the other is tried, and the one that did is taken again first.</summary>
public sealed class TransportInTurn : TransportBase
{
    private readonly TransportBase[] _ways;
    private int _at;
    private bool _gotThrough;

    public TransportInTurn(params TransportBase[] ways)
    {
        _ways = ways;
        foreach (var way in ways)
        {
            way.StateChanged += OnStateChanged;
            way.MessageReceived += OnMessageReceived;
        }
    }

    public override event EventHandler<StateChangeEventArgs>? StateChanged;
    public override event EventHandler<MessageEventArgs>? MessageReceived;

    public override State State => Way.State;

    private TransportBase Way => _ways[_at];

    public override bool Connect() => Way.Connect();
    public override bool Reconnect() => Way.Reconnect();
    public override void Disconnect() => Way.Disconnect();
    public override void Send(string msg) => Way.Send(msg);

    protected override void Dispose(bool disposing)
    {
        if (!disposing) return;
        foreach (var way in _ways) way.Dispose();
    }

    private void OnStateChanged(object? sender, StateChangeEventArgs args)
    {
        if (sender != Way) return;
        // News come through the dispatcher and may be late: if the way is already connecting
        // again, this end no longer counts.
        if (args.State == State.Disconnected && Way.State == State.Disconnected)
        {
            // With two ways, _at goes 0, 1, 0. It moves before the listeners hear, so one that
            // reconnects at once gets the next way.
            if (!_gotThrough) _at = (_at + 1) % _ways.Length;
            // One success counts for one connection: the same way is tried first again, but if
            // that fails, its turn is over.
            _gotThrough = false;
        }

        StateChanged.Tell(this, args);
    }

    private void OnMessageReceived(object? sender, MessageEventArgs args)
    {
        _gotThrough |= args.Message.StartsWith("session ", StringComparison.Ordinal); // somebody else at that port may talk, too
        MessageReceived.Tell(this, args);
    }
}

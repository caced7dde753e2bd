using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>The state of a connection, and how news of it reach the game.</summary>
public abstract class TransportCommon(ThreadDispatcherBase threadDispatcher) : TransportBase
{
    /// <summary>Guards the state and the connection itself. A thread may take it again: on the game's thread a change is told inside it.</summary>
    protected readonly object stateLock = new();

    private State _state;
    private bool _isDisposed;

    public override event EventHandler<StateChangeEventArgs>? StateChanged;
    public override event EventHandler<MessageEventArgs>? MessageReceived;

    public override State State
    {
        get
        {
            lock (stateLock) return _state;
        }
    }

    public override bool Reconnect() => !_isDisposed && Connect();

    /// <summary>Lets go of the connection, whatever it was doing.</summary>
    protected abstract void CloseConnection();

    protected void Cleanup()
    {
        lock (stateLock)
        {
            try
            {
                CloseConnection();
            }
            catch
            {
                // It is gone either way.
            }
            if (_state == State.Disconnected) return;
            _state = State.Disconnected;
            InvokeStateChanged(State.Disconnected);
        }
    }

    protected bool TransitionState(State expected, State next)
    {
        lock (stateLock)
        {
            if (_isDisposed || _state != expected) return false;
            if (next == _state) return true;
            _state = next;
            InvokeStateChanged(next);
            return true;
        }
    }

    protected void InvokeMessageReceived(string message) => threadDispatcher.Invoke(() => MessageReceived.Tell(this, new MessageEventArgs(message)));

    protected override void Dispose(bool disposing)
    {
        if (!disposing || _isDisposed) return;
        _isDisposed = true; // first: whoever hears of the end can't begin anew
        Cleanup();
    }

    private void InvokeStateChanged(State next) => threadDispatcher.Invoke(() => StateChanged.Tell(this, new StateChangeEventArgs(next)));
}

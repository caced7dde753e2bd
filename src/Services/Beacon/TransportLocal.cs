using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Lines to a publisher in the same process: nothing is opened on the network.</summary>
public sealed class TransportLocal(ThreadDispatcherBase threadDispatcher, TransportLocal.Opener open) : TransportCommon(threadDispatcher)
{
    private Action<string>? _receive;
    private Action? _close;

    /// <param name="send">Takes a line for the game.</param>
    /// <param name="end">Hangs up on the game.</param>
    /// <returns>What takes a line of the game's, and what hangs up on the publisher.</returns>
    public delegate (Action<string> Receive, Action Close) Opener(Action<string> send, Action end);

    public override bool Connect()
    {
        if (!TransitionState(State.Disconnected, State.Connecting)) return false;
        lock (stateLock)
        {
            if (State != State.Connecting) return false; // whoever heard of it has changed his mind
            (_receive, _close) = open(InvokeMessageReceived, Cleanup);
        }
        TransitionState(State.Connecting, State.Connected);
        return true;
    }

    public override void Disconnect()
    {
        TransitionState(State.Connected, State.Disconnecting);
        Cleanup();
    }

    public override void Send(string msg)
    {
        if (State == State.Connected) _receive?.Invoke(msg);
    }

    protected override void CloseConnection()
    {
        var close = _close;
        (_receive, _close) = (null, null);
        close?.Invoke();
    }
}

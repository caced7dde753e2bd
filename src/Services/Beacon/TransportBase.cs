using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Carries lines of text, one connection after another. What it has to tell, it tells on the game's thread.</summary>
public abstract class TransportBase : Disposable
{
    public abstract event EventHandler<StateChangeEventArgs>? StateChanged;

    /// <summary>A whole line, without its end.</summary>
    public abstract event EventHandler<MessageEventArgs>? MessageReceived;

    public abstract State State { get; }

    /// <summary>Whether it tries: only a line that isn't connected can.</summary>
    public abstract bool Connect();

    public abstract bool Reconnect();
    public abstract void Disconnect();
    public abstract void Send(string msg);
}

public sealed class MessageEventArgs(string message) : EventArgs
{
    public string Message { get; } = message;
}

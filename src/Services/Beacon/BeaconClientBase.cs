using Orvane.Core.Tasks;
using Orvane.Core.Util;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>The line over which the publisher tells news without being asked. Everything happens on the game's thread.</summary>
public abstract class BeaconClientBase : Disposable
{
    /// <summary>It won't try again.</summary>
    public abstract event EventHandler? ConnectionPermanentlyFailed;

    public abstract event EventHandler<SessionEstablishedEventArgs>? SessionEstablished;
    public abstract event EventHandler<BeaconErrorEventArgs>? EstablishingSessionFailed;
    public abstract event EventHandler? PongReceived;
    public abstract event EventHandler<BeaconErrorEventArgs>? ErrorReceived;
    public abstract event EventHandler<StateChangeEventArgs>? StateChanged;

    public abstract bool IsConnected { get; }

    /// <summary>Somebody was let in. It stays so while a lost line is mended: whoever wants to send asks for the connection, too.</summary>
    public abstract bool IsAuthenticated { get; }

    public abstract bool Connect();
    public abstract bool Reconnect();

    /// <summary>Drops the connection with the next heartbeat; it then comes back as after any failure.</summary>
    public abstract void ForceReconnect();

    /// <summary>For good: no loss is mended by itself any more.</summary>
    public abstract void Disconnect();

    public abstract void OnAppPause(bool pause);

    /// <summary>Who hears of one kind of news. The first one stays.</summary>
    public abstract void SetHandler(string serviceName, Action<string> handler);

    public abstract void RemoveHandler(string serviceName);

    public abstract Task<bool>? WaitForSessionEstablished();
    public abstract bool EstablishSession(string? accessToken, Snid snid, string? appId);
    public abstract bool EstablishSession(string? accessToken);
}

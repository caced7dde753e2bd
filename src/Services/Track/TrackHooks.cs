using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Track;

public sealed class AppLoadIdEventArgs(long appLoadId) : EventArgs
{
    public long AppLoadId { get; } = appLoadId;
}

public sealed class TrackCallsGeneratedEventArgs(string trackType, int count) : EventArgs
{
    public string TrackType { get; } = trackType;
    public int Count { get; } = count;
}

/// <summary>Tells of each new number of a run, and of each call that somebody made.</summary>
public abstract class TrackHooksBase : Disposable
{
    /// <summary>The game has started.</summary>
    public abstract event EventHandler<AppLoadIdEventArgs>? AppLoadIdInitialized;

    /// <summary>The player is back.</summary>
    public abstract event EventHandler<AppLoadIdEventArgs>? AppLoadIdRefreshed;

    public abstract event EventHandler<TrackCallsGeneratedEventArgs>? TrackCallsGenerated;
}

/// <summary>For those who know of it first.</summary>
public sealed class TrackHooks : TrackHooksBase
{
    private bool _disposed;

    public override event EventHandler<AppLoadIdEventArgs>? AppLoadIdInitialized;
    public override event EventHandler<AppLoadIdEventArgs>? AppLoadIdRefreshed;
    public override event EventHandler<TrackCallsGeneratedEventArgs>? TrackCallsGenerated;

    public void RaiseAppLoadIdInitialized(long appLoadId)
    {
        if (IsAlive(nameof(RaiseAppLoadIdInitialized))) AppLoadIdInitialized.Tell(this, new AppLoadIdEventArgs(appLoadId));
    }

    public void RaiseAppLoadIdRefreshed(long appLoadId)
    {
        if (IsAlive(nameof(RaiseAppLoadIdRefreshed))) AppLoadIdRefreshed.Tell(this, new AppLoadIdEventArgs(appLoadId));
    }

    public void RaiseTrackCallsGenerated(string trackType, int count)
    {
        if (IsAlive(nameof(RaiseTrackCallsGenerated))) TrackCallsGenerated.Tell(this, new TrackCallsGeneratedEventArgs(trackType, count));
    }

    protected override void Dispose(bool disposing) => _disposed = true;

    private bool IsAlive(string call) => !_disposed || Preconditions.False(_disposed, $"TrackHooks was already disposed when calling {call}()");
}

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
public sealed class TrackHooks : IDisposable
{
    private bool _disposed;

    /// <summary>The game has started.</summary>
    public event EventHandler<AppLoadIdEventArgs>? AppLoadIdInitialized;

    /// <summary>The player is back.</summary>
    public event EventHandler<AppLoadIdEventArgs>? AppLoadIdRefreshed;

    public event EventHandler<TrackCallsGeneratedEventArgs>? TrackCallsGenerated;

    public void RaiseAppLoadIdInitialized(long appLoadId)
    {
        if (IsAlive(nameof(RaiseAppLoadIdInitialized))) AppLoadIdInitialized?.Invoke(this, new AppLoadIdEventArgs(appLoadId));
    }

    public void RaiseAppLoadIdRefreshed(long appLoadId)
    {
        if (IsAlive(nameof(RaiseAppLoadIdRefreshed))) AppLoadIdRefreshed?.Invoke(this, new AppLoadIdEventArgs(appLoadId));
    }

    public void RaiseTrackCallsGenerated(string trackType, int count)
    {
        if (IsAlive(nameof(RaiseTrackCallsGenerated))) TrackCallsGenerated?.Invoke(this, new TrackCallsGeneratedEventArgs(trackType, count));
    }

    public void Dispose() => _disposed = true;

    private bool IsAlive(string call) => !_disposed || Preconditions.False(_disposed, $"TrackHooks was already disposed when calling {call}()");
}

/*
 * Tells whether the player is online, at first by a fallback status and, after the client's first
 * established session, by the client's connection state. The switch is _sessionEstablished, which
 * is set once and never cleared. Until then calls are passed on to the fallback; afterwards they
 * do nothing or go to the base class. Disposing this object disposes the fallback, too.
 */
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>
/// Online is who has his line to the publisher. Until there is one for the first time, another status answers. This game asks that one alone.
/// </summary>
public sealed class BeaconNetStatus : NetStatusCommon
{
    private readonly BeaconClientBase _beaconClient;
    private readonly NetStatusBase _fallbackNetStatus;
    private readonly ThreadDispatcherBase _threadDispatcher;
    private bool _sessionEstablished;

    /// <param name="fallbackNetStatus">Ends with this one.</param>
    public BeaconNetStatus(BeaconClientBase beaconClient, NetStatusBase fallbackNetStatus, ThreadDispatcherBase threadDispatcher)
        : base(new NetSettings.Builder().Build(), threadDispatcher)
    {
        (_beaconClient, _fallbackNetStatus, _threadDispatcher) = (beaconClient, fallbackNetStatus, threadDispatcher);
        fallbackNetStatus.StatusChanged += OnFallbackChanged;
        beaconClient.StateChanged += OnStateChanged;
        beaconClient.SessionEstablished += OnSessionEstablished;
    }

    public override bool IsLagging => !_sessionEstablished && _fallbackNetStatus.IsLagging;

    /// <summary>
    /// After the switch there is nothing to probe, as the connection state is pushed here by
    /// events.
    /// </summary>
    public override Task ActiveCheck() => _sessionEstablished ? Task.CompletedTask : _fallbackNetStatus.ForceCheckIsOnline();

    /// <summary>Whichever comes first, the other status or a line.</summary>
    public override Task<bool> WaitUntilOnline() =>
        _sessionEstablished || IsDisposed || IsOnline
            ? base.WaitUntilOnline()
            : Task.WhenAny(_fallbackNetStatus.WaitUntilOnline(), base.WaitUntilOnline()).Unwrap();

    /// <summary>
    /// The choice is made at the time of the call: an action given to the fallback isn't moved to
    /// the base class when a session comes later.
    /// </summary>
    public override void AfterFirstCheckPerformed(Action<bool> action)
    {
        if (_sessionEstablished) base.AfterFirstCheckPerformed(action);
        else _fallbackNetStatus.AfterFirstCheckPerformed(action);
    }

    public override void StartPeriodicCheck()
    {
        if (!_sessionEstablished) _fallbackNetStatus.StartPeriodicCheck();
    }

    public override void StopPeriodicCheck()
    {
        if (!_sessionEstablished) _fallbackNetStatus.StopPeriodicCheck();
    }

    public override void NotifyRequestStarted(TimeSpan timeout)
    {
        if (!_sessionEstablished) _fallbackNetStatus.NotifyRequestStarted(timeout);
    }

    public override void NotifyRequestSuccess(WebRequestEventArgs args, bool fromError)
    {
        if (!_sessionEstablished) _fallbackNetStatus.NotifyRequestSuccess(args, fromError);
    }

    public override void NotifyRequestError()
    {
        if (!_sessionEstablished) _fallbackNetStatus.NotifyRequestError();
    }

    protected override void Dispose(bool disposing)
    {
        // A second call must not dispose the fallback again.
        if (IsDisposed) return;
        // The handlers are removed first, so an event raised by the fallback during its disposal
        // no longer gets here.
        _beaconClient.StateChanged -= OnStateChanged;
        _beaconClient.SessionEstablished -= OnSessionEstablished;
        _fallbackNetStatus.StatusChanged -= OnFallbackChanged;
        _fallbackNetStatus.Dispose();
        base.Dispose(false);
    }

    /// <summary>
    /// The fallback is asked when the dispatched action runs, so the value is the one of that
    /// moment, not of the event.
    /// </summary>
    private void OnFallbackChanged(object? sender, EventArgs args) => _threadDispatcher.Invoke(() => IsOnline = _fallbackNetStatus.IsOnline);

    private void OnSessionEstablished(object? sender, EventArgs args)
    {
        // Sessions established again after a lost line change nothing here; OnStateChanged already
        // follows the line by then.
        if (_sessionEstablished) return;
        _fallbackNetStatus.StopPeriodicCheck();
        // Set before IsOnline, so whatever that assignment triggers already sees the new mode,
        // such as IsLagging being false.
        _sessionEstablished = true;
        IsOnline = true;
    }

    private void OnStateChanged(object? sender, StateChangeEventArgs args)
    {
        // Before the first session a mere Connected doesn't count and the fallback's answer
        // stands. After it, every state but Connected means offline.
        if (_sessionEstablished) IsOnline = args.State == State.Connected;
    }
}

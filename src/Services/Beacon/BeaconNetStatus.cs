using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Online is who has his line to the publisher. Until there is one for the first time, another status answers. This game asks that one alone.</summary>
public sealed class BeaconNetStatus : NetStatusCommon
{
    private readonly BeaconClientBase beaconClient;
    private readonly NetStatusBase fallbackNetStatus;
    private readonly ThreadDispatcherBase threadDispatcher;
    private bool sessionEstablished;

    /// <param name="fallbackNetStatus">Ends with this one.</param>
    public BeaconNetStatus(BeaconClientBase beaconClient, NetStatusBase fallbackNetStatus, ThreadDispatcherBase threadDispatcher)
        : base(new NetSettings.Builder().Build(), threadDispatcher)
    {
        (this.beaconClient, this.fallbackNetStatus, this.threadDispatcher) = (beaconClient, fallbackNetStatus, threadDispatcher);
        fallbackNetStatus.StatusChanged += OnFallbackChanged;
        beaconClient.StateChanged += OnStateChanged;
        beaconClient.SessionEstablished += OnSessionEstablished;
    }

    public override bool IsLagging => !sessionEstablished && fallbackNetStatus.IsLagging;

    public override Task ActiveCheck() => sessionEstablished ? Task.CompletedTask : fallbackNetStatus.ForceCheckIsOnline();

    public override void AfterFirstCheckPerformed(Action<bool> action)
    {
        if (sessionEstablished) base.AfterFirstCheckPerformed(action);
        else fallbackNetStatus.AfterFirstCheckPerformed(action);
    }

    public override void StartPeriodicCheck()
    {
        if (!sessionEstablished) fallbackNetStatus.StartPeriodicCheck();
    }

    public override void StopPeriodicCheck()
    {
        if (!sessionEstablished) fallbackNetStatus.StopPeriodicCheck();
    }

    public override void NotifyRequestStarted(TimeSpan timeout)
    {
        if (!sessionEstablished) fallbackNetStatus.NotifyRequestStarted(timeout);
    }

    public override void NotifyRequestSuccess(WebRequestEventArgs args, bool fromError)
    {
        if (!sessionEstablished) fallbackNetStatus.NotifyRequestSuccess(args, fromError);
    }

    public override void NotifyRequestError()
    {
        if (!sessionEstablished) fallbackNetStatus.NotifyRequestError();
    }

    protected override void Dispose(bool disposing)
    {
        if (IsDisposed) return;
        beaconClient.StateChanged -= OnStateChanged;
        beaconClient.SessionEstablished -= OnSessionEstablished;
        fallbackNetStatus.StatusChanged -= OnFallbackChanged;
        fallbackNetStatus.Dispose();
        base.Dispose(false);
    }

    private void OnFallbackChanged(object? sender, EventArgs args) => threadDispatcher.Invoke(() => IsOnline = fallbackNetStatus.IsOnline);

    private void OnSessionEstablished(object? sender, EventArgs args)
    {
        if (sessionEstablished) return;
        fallbackNetStatus.StopPeriodicCheck();
        sessionEstablished = true;
        IsOnline = true;
    }

    private void OnStateChanged(object? sender, StateChangeEventArgs args)
    {
        if (sessionEstablished) IsOnline = args.State == State.Connected;
    }
}

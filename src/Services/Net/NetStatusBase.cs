using Orvane.Core.Tasks;

namespace Orvane.Qkit.Net;

/// <summary>Whether the services can be reached, and whether that takes long.</summary>
public abstract class NetStatusBase : Disposable
{
    public abstract event EventHandler? WentOnline;
    public abstract event EventHandler? WentOffline;
    public abstract event EventHandler? StatusChanged;

    /// <summary>It was looked at again, whether something has changed or not.</summary>
    public abstract event EventHandler? ConnectionUpdated;

    public abstract event EventHandler? FirstCheckPerformed;

    public abstract bool IsOnline { get; set; }
    public abstract bool IsLagging { get; }
    public abstract Task<bool> WaitUntilOnline();

    /// <summary>Calls it once: with true as soon as the services are there, with false when the time is over before.</summary>
    public abstract Task RunWhenOnline(Action<bool> action, TimeSpan timeout);

    public abstract Task<bool> WaitForFirstCheck();
    public abstract void AfterFirstCheckPerformed(Action<bool> action);
    public abstract void StartPeriodicCheck();
    public abstract void StopPeriodicCheck();
    public abstract void NotifyRequestStarted(TimeSpan timeout);
    public abstract void NotifyRequestSuccess();
    public abstract void NotifyRequestSuccess(WebRequestEventArgs args, bool fromError);
    public abstract void NotifyRequestError();
}

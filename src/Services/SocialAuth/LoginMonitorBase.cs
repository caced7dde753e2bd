using Orvane.Core.Tasks;

namespace Orvane.SocialAuth.Common;

/// <summary>Keeps the player signed in wherever he wants to be.</summary>
public abstract class LoginMonitorBase : Disposable
{
    /// <summary>The last one who was missing is signed in.</summary>
    public abstract event EventHandler? AllLoggedIn;

    /// <summary>It has been tried, with whatever result.</summary>
    public abstract event EventHandler? AttemptedLogin;

    public abstract bool IsAllLoggedIn { get; }
    public abstract void StartMonitoring();
    public abstract void StopMonitoring();
    public abstract ChannelBase? GetPrimaryChannel();
}

using Orvane.Qkit.Services.Common;

namespace Orvane.SocialAuth.Common;

/// <summary>One way to sign in. It tells the strategy of its session, so that all ways lead to one player.</summary>
public abstract class ChannelBase
{
    public abstract event EventHandler? Enabled;
    public abstract event EventHandler? Authenticated;

    /// <summary>The player uses this way; remembered from one start to the next.</summary>
    public abstract bool IsEnabled { get; }

    /// <summary>He is signed in now.</summary>
    public abstract bool IsAuthenticated { get; }

    public abstract Snid Snid { get; }
    public abstract ServiceSession? Session { get; }

    /// <summary>The first time.</summary>
    public abstract Task<ConnectResult> Enable();

    /// <summary>Any later time, without a question to the player.</summary>
    public abstract Task<ConnectResult> Authenticate();

    /// <summary>Whichever of the two is due.</summary>
    public abstract Task<ConnectResult> Login();

    public abstract Task<Result> Disconnect();

    /// <summary>Forgets what it would sign in with.</summary>
    public abstract void ResetStoredSession();

    /// <inheritdoc cref="AuthStrategyBase.Settle"/>
    public virtual Task Settle() => Task.CompletedTask;
}

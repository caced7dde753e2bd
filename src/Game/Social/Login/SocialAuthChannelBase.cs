/*
 * Holds the steps common to signing in through another network; derived channels supply the
 * asking, the silent check and the log-out. Enable runs LoginToSN, associates the account and
 * switches the channel on; Authenticate runs SharedAuthenticate and needs a channel that is on.
 * Both rely on the derived method to call CreateSession, which leaves its result in
 * candidateSession for FinalizeAuthentication. authLock guards these two and Disconnect, as they
 * share the sessions, the stored keys and the retry count. The enabled flag is stored,
 * isAuthenticated is of this run only.
 */
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;

namespace MarzelMatch.SocialAuth;

/// <summary>A way to sign in that the player has to choose. Those that derive from it say how the other network is asked.</summary>
public abstract class SocialAuthChannelBase(
    ServicesCommonPackageBase servicesCommon, AuthStrategyBase authStrategy, QidsServiceBase qidsService, PreferencesBase preferences) : ChannelBase
{
    private readonly TaskLock authLock = new();
    private ServiceSession? session;
    private ServiceSession? candidateSession;
    private bool isAuthenticated;
    /// <summary>
    /// Counts InternalErrors over several Authenticate calls, not tries within one; it starts again
    /// at 0 when Enable succeeds or a failure switches the channel off.
    /// </summary>
    private int retryCountInSession;

    public override event EventHandler? Enabled;
    public override event EventHandler? Authenticated;

    public override bool IsEnabled => preferences.GetInt(ChannelEnabledKey) == 1;
    public override bool IsAuthenticated => isAuthenticated;
    public override ServiceSession? Session => session;

    protected ServicesCommonPackageBase servicesCommon { get; } = servicesCommon;

    /// <summary>Before the names of what is remembered.</summary>
    protected abstract string ChannelPrefix { get; }

    protected abstract string LogGroup { get; }
    protected abstract string ChannelEnabledKey { get; }
    protected virtual bool IsNativeChannelReady => true;
    protected virtual int RetryCountOnServiceFailure => 0;

    /// <summary>Whether a player who can't be signed in silently has to choose this way anew.</summary>
    protected virtual bool ShouldDisableChannelOnServiceFailure => false;

    /// <summary>Whom the other network knew last, and with which token.</summary>
    protected string CachedSnuid => preferences.GetString(SnuidKey);

    protected string? CachedAccessToken => StoredSecret.Read(preferences, TokenKey);

    private string TokenKey => ChannelPrefix + "token";
    private string ExpiryKey => ChannelPrefix + "expiry";
    private string SnuidKey => ChannelPrefix + "snuid";
    private string AssociatedKey => ChannelPrefix + "isAssociated";

    public override Task<ConnectResult> Login() => IsEnabled ? Authenticate() : Enable();

    public override Task<ConnectResult> Enable() => authLock.Lock(async () =>
    {
        Step("::Enable");
        // Erases the earlier token and user before anybody is asked, so that a try that fails
        // early leaves the channel off and nothing of the previous identity in the cache.
        Disable();
        if (!IsNativeChannelReady) return Tell(new ConnectResult(ConnectError.ServiceLoginFailed, Snid, "Login sequence not ready"));
        // Whatever LoginToSN failed with, the caller and OnLoginFailed get NoToken.
        if (!(await LoginToSN().InPlace()).IsSuccessful) return Tell(new ConnectResult(ConnectError.NoToken, Snid));
        Step(" calling authStrategy.Associate");
        var association = await authStrategy.Associate(candidateSession!.Qid).InPlace();
        if (!association.IsSuccessful)
            return Tell(new ConnectResult(ConnectError.InternalError, Snid, "Association failed. Could not enable channel.", association.ErrorInfo));
        await FinalizeAuthentication().InPlace();
        SetEnabled(true);
        retryCountInSession = 0;
        return new ConnectResult(Snid);
    });

    public override Task<ConnectResult> Authenticate() => authLock.Lock(async () =>
    {
        Step("::Authenticate");
        if (!IsEnabled) return Refuse("Channel Not Enabled", ConnectError.NotEnabled, "Channel Not Enabled");
        // Being offline says nothing about the account, so this returns before the channel could
        // be disabled, and without OnLoginFailed.
        if (!Packages.IsOnline) return Refuse("Offline", ConnectError.Offline, "Network status - Offline");
        var signIn = await SharedAuthenticate().InPlace();
        if (signIn.IsSuccessful)
        {
            await FinalizeAuthentication().InPlace();
            return new ConnectResult(Snid);
        }

        // The order matters: IsWorthAnotherTry also counts, and isn't reached by channels that
        // don't disable themselves on failure.
        if (ShouldDisableChannelOnServiceFailure && !IsWorthAnotherTry(signIn.ErrorValue))
        {
            retryCountInSession = 0;
            Disable();
        }

        return Tell(signIn);
    });

    public override Task<Result> Disconnect() => authLock.Lock(async () =>
    {
        Step("::Disconnect");
        if (session == null) return End();
        Step(" - Calling authStrategy.Disassociate");
        // The result isn't looked at: the local side is disconnected even when the server reports
        // a failure.
        await authStrategy.Disassociate(session.Qid).InPlace();
        return End();
    });

    public override void ResetStoredSession()
    {
    }

    public virtual void EraseCachedInfo()
    {
        // The token is deleted through StoredSecret, as it is read, and the other keys straight
        // from preferences.
        StoredSecret.Delete(preferences, TokenKey);
        foreach (var key in (string[])[ExpiryKey, SnuidKey, AssociatedKey]) preferences.DeleteKey(key);
    }

    public void Disable()
    {
        EraseCachedInfo();
        SetEnabled(false);
        isAuthenticated = false;
    }

    /// <summary>Asks the player, and ends with a session as <see cref="SharedAuthenticate"/> does.</summary>
    protected abstract Task<ConnectResult> LoginToSN();

    /// <summary>A session of whoever is signed in there already.</summary>
    protected abstract Task<ConnectResult> SharedAuthenticate();

    /// <summary>
    /// Called last in Disconnect, when Disable has already erased the cache, so it can't count on
    /// CachedAccessToken or CachedSnuid.
    /// </summary>
    protected abstract void LogOutFromSN();

    /// <summary>With the token that was remembered.</summary>
    protected virtual ServiceSession CreateCandidateSession(Qid qid, Snuid snuid)
    {
        var made = new ServiceSession(null, qid, Snid, snuid);
        // Ticks outside DateTime's range would throw: -1 becomes 0, the earliest date, and a value
        // too large becomes the latest.
        made.SetToken(CachedAccessToken, new DateTime(Math.Clamp(preferences.GetLong(ExpiryKey), 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc));
        return made;
    }

    protected virtual void OnLoginFailed(ConnectResult connectResult)
    {
    }

    /// <summary>
    /// To be called before CreateSession, whose default candidate takes token and expiry from this
    /// cache. It reads expires as UTC ticks, so another unit has to be converted first.
    /// </summary>
    protected void Cache(string token, long expires, string snuid)
    {
        SecretStore.Write(TokenKey, token);
        preferences.SetLong(ExpiryKey, expires);
        CacheSnuid(snuid);
    }

    protected void CacheSnuid(string snuid) => preferences.SetString(SnuidKey, snuid);

    /// <summary>The account of somebody whom the other network knows.</summary>
    protected async Task<ConnectResult> CreateSession(Snuid snuid)
    {
        SocialAuthLogHelper.EnqueueBreadcrumb($"CreateSession_{Snid}_{snuid}::from snuid");
        var accounts = await qidsService.MapSnuidsToQids(Snid, [snuid]).InPlace();
        if (!accounts.IsSuccessful) return new ConnectResult(ConnectError.InternalError, Snid, "Map  Qids failed.", accounts.ErrorInfo);
        if (!accounts.Mappings!.TryGetValue(snuid, out var mapping))
            return new ConnectResult(ConnectError.InternalError, Snid, "No Qid mapping found for " + snuid);
        // Set before registration is known to succeed; session keeps its old value until
        // FinalizeAuthentication.
        candidateSession = CreateCandidateSession(mapping.Qid, snuid);
        var registration = await authStrategy.RegisterSession(candidateSession, mapping.IsCreated).InPlace();
        return registration.IsSuccessful
            ? new ConnectResult(Snid)
            : new ConnectResult(ConnectError.InternalError, Snid, "Session registration failed.", registration.ErrorInfo);
    }

    private void Step(string text) => SocialAuthLogHelper.EnqueueBreadcrumb(Snid + text);

    private ConnectResult Refuse(string log, ConnectError error, string message)
    {
        SocialAuthLogHelper.LogError(LogGroup, $"{Snid} - Authenticate - {log}");
        return new ConnectResult(error, Snid, message);
    }

    private ConnectResult Tell(ConnectResult failure)
    {
        OnLoginFailed(failure);
        return failure;
    }

    /// <summary>
    /// Decides whether the channel stays on after a failed Authenticate. The token and service
    /// errors end it at once. InternalError is counted first and compared then: with a limit of 3
    /// the first two pass, 1 &lt; 3 and 2 &lt; 3, and the third disables. With the default limit of
    /// 0 the first one already does, as 1 &lt; 0 is false.
    /// </summary>
    private bool IsWorthAnotherTry(ConnectError error) => error switch
    {
        ConnectError.ExpiredToken or ConnectError.NoToken or ConnectError.ServiceLoginFailed => false,
        ConnectError.InternalError => ++retryCountInSession < RetryCountOnServiceFailure,
        _ => true,
    };

    private Result End()
    {
        Step(" - finalize disconnect");
        Disable();
        LogOutFromSN();
        return Result.Success();
    }

    private Task FinalizeAuthentication()
    {
        // In place before the event, so that listeners find the new Session.
        session = candidateSession!;
        isAuthenticated = true;
        Authenticated.Tell(this, EventArgs.Empty);
        return authStrategy.FinalizeAuthentication(session.Qid);
    }

    private void SetEnabled(bool isEnabled)
    {
        preferences.SetInt(ChannelEnabledKey, isEnabled ? 1 : 0);
        // Saved before the event, so that a listener who asks IsEnabled gets true and the choice
        // is already kept; switching off is silent.
        preferences.Save();
        if (isEnabled) Enabled.Tell(this, EventArgs.Empty);
    }
}

using System.Globalization;
using Orvane.Core.QLogger;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;
using Stage;

namespace Orvane.SocialAuth.Anonymous;

/// <summary>
/// An account for everybody, without a question: the computer makes up a password, registers itself and remembers both. What it remembers is
/// written down before anything else can go wrong, so that no second account comes of one that got stuck on its way.
/// </summary>
public sealed class AnonymousChannel : ChannelBase
{
    public const string AnonEnabledKey = "Orvane_SocialAuth_Anonymous_AnonEnabled";
    public const string AnonSessionKey = "anonkey";

    private const string Refused = ".refused";
    private const string Former = ".former";

    private const int Off = 0;
    private const int On = 1;

    /// <summary>There is an account, but the rest of the sign-in is still to come.</summary>
    private const int Registered = 2;

    private readonly SocialAuthAnonymousSettings _settings;
    private readonly AuthServiceBase _authService;
    private readonly AuthStrategyBase _authStrategy;
    private readonly PreferencesBase _preferences;
    private readonly string _enabled;
    private readonly string _sessionKey;
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<AnonymousChannel>();
    private readonly TaskLock _authLock = new();
    private bool _isAuthenticated;
    private ServiceSession? _session;

    public AnonymousChannel(SocialAuthAnonymousSettings settings, AuthServiceBase authService, AuthStrategyBase authStrategy, PreferencesBase preferences)
    {
        _settings = settings;
        _authService = authService;
        _authStrategy = authStrategy;
        _preferences = preferences;
        _enabled = AnonEnabledKey + settings.Place;
        _sessionKey = AnonSessionKey + settings.Place;
        if (settings.ShouldSaveSessionAcrossInstalls && !preferences.HasKey(_enabled) && HasRecord) SetEnabled(On);
    }

    public override event EventHandler? Enabled;
    public override event EventHandler? Authenticated;
    public event EventHandler<DeviceRegisteredEventArgs>? DeviceRegistered;

    public override bool IsEnabled => _preferences.GetInt(_enabled) == On;
    public override bool IsAuthenticated => _isAuthenticated;
    public override Snid Snid => Snid.Anonymous;
    public override ServiceSession? Session => _session;

    /// <summary>The number of the player who this computer was before the publisher no longer knew it; empty when that has never happened.</summary>
    public string FormerPlayer => _preferences.GetString(_sessionKey + Former);

    private bool HasRecord => SecretStore.Has(_sessionKey) || _preferences.HasKey(_sessionKey);

    public override Task<ConnectResult> Login() => IsEnabled ? Authenticate() : Enable();

    public override Task<ConnectResult> Enable() => _authLock.Lock(() => _preferences.GetInt(_enabled) == Registered ? GoOn() : Register());

    public override Task<ConnectResult> Authenticate() => _authLock.Lock(async () =>
    {
        if (!IsEnabled) return Failed(ConnectError.NotEnabled);
        if (Restore(out var failure) is not { } candidate) return failure!;
        return await Renew(candidate).InPlace() ?? await Finish(candidate).InPlace();
    });

    public override Task<Result> Disconnect() => _authLock.Lock(async () =>
    {
        if (_session == null) return End();
        var left = await _authStrategy.Disassociate(_session.Qid).InPlace();
        return left.IsSuccessful ? End() : Result.Error(null, "Disconnect failed because disassociation failed.", left.ErrorInfo);
    });

    public override Task Settle() => _authStrategy.Settle();

    public override void ResetStoredSession() => StoredSecret.Delete(_preferences, _sessionKey);

    private Result End()
    {
        SetEnabled(Off);
        _isAuthenticated = false;
        return Result.Success();
    }

    private async Task<ConnectResult> Register()
    {
        SetEnabled(Off);
        var password = Guid.NewGuid().ToString("D");
        var device = await _authService.RegisterDevice(Snid, password, _settings.AppId).InPlace();
        if (!device.IsSuccessful) return Failed(ConnectError.InternalError, "RegisterDevice failed.", device.ErrorInfo);
        var candidate = new ServiceSession(password, device.Qid, Snid, device.Snuid);
        if (device.Token != null) candidate.SetToken(device.Token, device.Expires);
        if (device.Pid != default) candidate.SetPlayerId(device.Pid);
        StoreSession(candidate);
        SetEnabled(Registered);
        DeviceRegistered.Tell(this, new DeviceRegisteredEventArgs(candidate));
        return await Join(candidate, true).InPlace() ?? await Associate(candidate).InPlace();
    }

    /// <summary>An earlier try got as far as an account.</summary>
    private async Task<ConnectResult> GoOn()
    {
        if (Restore(out var failure) is not { } candidate) return failure!;
        return await Renew(candidate).InPlace() ?? await Associate(candidate).InPlace();
    }

    /// <summary>Null when all is well and the sign-in goes on.</summary>
    private async Task<ConnectResult?> Join(ServiceSession candidate, bool isNewQid)
    {
        var joined = await _authStrategy.RegisterSession(candidate, isNewQid).InPlace();
        return joined.IsSuccessful ? null : Failed(ConnectError.InternalError, "Session registration failed.", joined.ErrorInfo);
    }

    private async Task<ConnectResult> Associate(ServiceSession candidate)
    {
        var tied = await _authStrategy.Associate(candidate.Qid).InPlace();
        if (!tied.IsSuccessful) return Failed(ConnectError.InternalError, "Association failed. Could not enable Anon channel.", tied.ErrorInfo);
        var signedIn = await Finish(candidate).InPlace();
        SetEnabled(On);
        return signedIn;
    }

    /// <summary>A new token, or the old one as long as there is no other. Null when the sign-in goes on; otherwise it has ended here, well or not.</summary>
    private async Task<ConnectResult?> Renew(ServiceSession candidate)
    {
        var issue = await _authService.IssueToken(candidate.Qid, candidate.Snuid, candidate.Password).InPlace();
        if (issue is { IsSuccessful: true, Token: { } token }) candidate.SetToken(token, issue.Expires);
        else if (issue.ErrorValue == IssueTokenError.InvalidPassword) return await BeginAnew(candidate).InPlace();
        return candidate.HasToken ? await Join(candidate, false).InPlace() : Failed(ConnectError.NoToken);
    }

    /// <summary>
    /// The publisher has lost this account and can't tell whose it was. Under another one the player goes on, and his saved game with him; the old one is
    /// kept for whoever can mend it.
    /// </summary>
    private Task<ConnectResult> BeginAnew(ServiceSession old)
    {
        _logger.Warn("The account of this computer isn't known any more, so it gets a new one. The old one is kept as {0}.", _sessionKey + Refused);
        if (StoredSecret.Read(_preferences, _sessionKey) is { } text) SecretStore.Write(_sessionKey + Refused, text);
        _preferences.SetString(_sessionKey + Former, (old.HasPlayerId ? old.PlayerId.ToString() : old.Qid.ToString())!);
        return Register();
    }

    private async Task<ConnectResult> Finish(ServiceSession candidate)
    {
        _session = candidate;
        StoreSession(candidate);
        candidate.PidChanged += (_, _) =>
        {
            if (_session == candidate) StoreSession(candidate); // whoever starts without a server is the player that he was last
        };
        _isAuthenticated = true;
        Authenticated.Tell(this, EventArgs.Empty);
        await _authStrategy.FinalizeAuthentication(candidate.Qid).InPlace();
        return new ConnectResult(Snid);
    }

    private void SetEnabled(int value)
    {
        if (_preferences.GetInt(_enabled, -1) != value)
        {
            _preferences.SetInt(_enabled, value);
            _preferences.Save();
        }

        if (value == On) Enabled.Tell(this, EventArgs.Empty);
    }

    private void StoreSession(ServiceSession candidate) => SecretStore.Write(_sessionKey, Json.Serialize(new JsonMap
    {
        ["userkey"] = candidate.Password!,
        ["userId"] = candidate.Snuid.ToString(),
        ["qid"] = candidate.Qid.ToString(),
        ["token"] = candidate.Token!,
        ["playerId"] = (candidate.HasPlayerId ? candidate.PlayerId.ToString() : null)!,
        ["expires"] = candidate.HasToken ? TimeUtil.DateTimeToTimestamp(candidate.Expires) : null!,
        ["snid"] = (int)candidate.Snid,
    })!);

    /// <summary>
    /// The account that was written down. When the store can't be read now, the attempt has failed and the next may do better; when there is nothing
    /// in it, this computer begins anew.
    /// </summary>
    private ServiceSession? Restore(out ConnectResult? failure)
    {
        failure = null;
        string? text;
        try
        {
            text = StoredSecret.Read(_preferences, _sessionKey);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            failure = Failed(ConnectError.InternalError, "The account can't be read at the moment.", null, error);
            return null;
        }

        if (text != null && Json.Deserialize(text) is JsonMap record && Read(record) is { } candidate) return candidate;
        SetEnabled(Off);
        failure = Failed(ConnectError.InternalError, "Anonymous in bad state - channel is enabled, but could not find a stored state. Disabling Channel.");
        return null;
    }

    private static ServiceSession? Read(JsonMap record)
    {
        if (!long.TryParse(CollectionsUtil.GetString(record, "qid"), NumberStyles.None, CultureInfo.InvariantCulture, out var qid) || qid == 0) return null;
        var candidate = new ServiceSession(
            CollectionsUtil.GetString(record, "userkey"),
            new Qid(qid),
            (Snid)CollectionsUtil.GetInt(record, "snid"),
            new Snuid(CollectionsUtil.GetString(record, "userId")));
        if (CollectionsUtil.GetString(record, "token") is { } token && CollectionsUtil.GetLong(record, "expires") is not 0 and var expires)
            candidate.SetToken(token, TimeUtil.TimestampToDateTime(expires));
        if (CollectionsUtil.GetString(record, "playerId") is { } player) candidate.SetPlayerId(new Pid(player));
        return candidate;
    }

    private ConnectResult Failed(ConnectError error, string? message = null, ErrorInfo? innerError = null, Exception? exception = null) =>
        new(error, Snid, message, innerError, exception);
}

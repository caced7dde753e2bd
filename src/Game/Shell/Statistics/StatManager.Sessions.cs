/*
 * Tracks sessions, visits, the install and the player's holdings. When the added entities are
 * loaded a cold session starts; from then on each pause ends a session and each return starts a
 * warm one. TrackSession is the common path: it updates the day's session number first, then sends
 * level, hats and, at a start, the wallets with that number. The number and the last start are
 * kept in the player's blob, so counting goes on after a restart on the same day. Visit and
 * install are sent after loading and again after each sign-in.
 */
using System.Collections;
using System.Globalization;
using Orvane.Core.Platform;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;

/// <summary>How often the player comes back, for how long, and what he owns then.</summary>
public partial class StatManager : IUserBlobCallbacks2
{
    private const string kSessionStartField = "ssdt";
    private const string kSessionCountField = "sc";
    private const string kInstallTrackedPreference = "OrvaneInstallTracker.InstallTracked";
    private const int kDefaultSessionCount = 1;

    /// <summary>
    /// True while an install record awaits its answer, so that loading and signing in close
    /// together don't send two.
    /// </summary>
    private bool _trackInstallInFlight;
    /// <summary>
    /// Until this is set no session has begun, and OnPause has nothing to end.
    /// </summary>
    private bool _gameLoaded;
    /// <summary>
    /// Saved in the blob; it decides whether a new day has begun and how long the ended session
    /// lasted.
    /// </summary>
    private DateTime _lastSessionStartDateTime;
    /// <summary>
    /// Not saved, and read from another clock call than the field above; it serves only the
    /// service's session record.
    /// </summary>
    private DateTime sessionStart;

    /// <summary>Whether the session ended, and how many there were today.</summary>
    public static event Action<bool, int>? OnStatSessionEvent;

    /// <summary>
    /// The names themselves are sent as text through ToString, so renaming one changes what is
    /// counted.
    /// </summary>
    private enum SessionTrackState
    {
        session_start = 0,
        session_end = 1,
    }

    public int SessionCountToday { get; private set; } = kDefaultSessionCount;

    /// <summary>
    /// The start is saved as milliseconds since 1970. A start that was never set lies before 1970
    /// and gives a negative number, which restoring ignores.
    /// </summary>
    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { kSessionStartField, (_lastSessionStartDateTime - DateTime.UnixEpoch).TotalMilliseconds },
        { kSessionCountField, SessionCountToday },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        var start = OrvaneUtil.GetOrDefault(data, kSessionStartField, 0.0);
        // The upper bound keeps AddMilliseconds from throwing on a number beyond what a DateTime
        // can hold. A missing or refused value leaves the field as it was.
        if (start > 0 && start < (DateTime.MaxValue - DateTime.UnixEpoch).TotalMilliseconds)
            _lastSessionStartDateTime = DateTime.UnixEpoch.AddMilliseconds(start);
        SessionCountToday = OrvaneUtil.GetOrDefault(data, kSessionCountField, SessionCountToday);
    }

    /// <summary>
    /// Most subscriptions wait for HandleGameDidLoad; here stand those that are needed earlier,
    /// among them the two load events that set the rest going.
    /// </summary>
    protected override void OnCreated()
    {
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXQKITInitializer));
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
        JXEntityChunkManager.LoadAddedEntitiesComplete += HandleLoadAddedEntitiesComplete;
        JXEngineNotifications.GameDidLoad += HandleGameDidLoad;
        JXEngineNotifications.Authenticate += HandleAuthenticate;
        JXEngineNotifications.DialogAnswered += OnDialogAnswered;
    }

    protected override void OnDestroyed()
    {
        JXEntityChunkManager.LoadAddedEntitiesComplete -= HandleLoadAddedEntitiesComplete;
        JXEngineNotifications.GameDidLoad -= HandleGameDidLoad;
        JXEngineNotifications.Authenticate -= HandleAuthenticate;
        JXEngineNotifications.DialogAnswered -= OnDialogAnswered;
        RemoveHandlers();
    }

    protected override void OnPause(bool isPaused)
    {
        if (!_gameLoaded) return;
        // Comes before sessionStart is touched, and on a return it raises the day's session
        // number: leaving and coming back once turns 1 into 2 on the same day.
        TrackSession(isPaused ? SessionTrackState.session_end : SessionTrackState.session_start, true);
        // Reports the stretch since the game last came to the front, not since it was launched.
        if (isPaused) Service?.LogSession(sessionStart, TimeUtil.CurrentDateTime);
        else
        {
            sessionStart = TimeUtil.CurrentDateTime;
            Service?.RefreshAppLoadId("foreground");
        }
    }

    private static IEnumerator StartupInitializer()
    {
        if (TolmClientV2.Singleton is { } client) OrvaneTrack.Initialize(client, Packages.Preferences!);
        // Listens before the other handlers do, so that system messages count before the game has
        // loaded; RegisterHandlers later takes this off and puts it on again.
        JXSystemMessageManager.OnSystemMessageEvent += SystemMessageEvent;
        yield break;
    }

    private static void CountState(string what, SessionTrackState state, string classValue, string genus, int value) =>
        TrackCount(kGameStats, what, state.ToString(), classValue, "", genus, value);

    private static int GetTotalThreeStars()
    {
        if (GameProgressManager.Instance.OrNull() is not { } progress) return 0;
        var count = 0;
        // Level names are taken to be the plain numbers from 1 to the highest level reached. With
        // 3, 2 and 3 stars on three levels the result is 2.
        for (var level = GetMaxLevelReached(); level > 0; level--)
            if ((int)progress.GetLevelStars(level.ToString(CultureInfo.InvariantCulture)) > 2) count++;
        return count;
    }

    private void HandleLoadAddedEntitiesComplete()
    {
        // From here on OnPause tracks, so the cold start below is the session that the first pause
        // will end.
        _gameLoaded = true;
        if (JXCrashReportingManager.TakeCrash()) TrackCount("performance", "crash", 1);
        TrackSession(SessionTrackState.session_start, false);
        sessionStart = TimeUtil.CurrentDateTime;
    }

    private void HandleGameDidLoad()
    {
        // Measured from the game's start time to this event, in seconds.
        var seconds = (float)(JXDateTime.Now - JXGlobals.GetStartTime()).TotalSeconds;
        TrackLoadingTime("login_loading", "", seconds);
        StageLog.Info(string.Create(CultureInfo.InvariantCulture, $"The game was ready after {seconds:0.0} s."));
        TrackVisit();
        // Subscribing only now keeps changes during loading, such as those of currency, from being
        // counted by these handlers.
        RegisterHandlers();
        TrackInstall();
        dictFromVario = (JsonMap?)JXProtoDatabase.GetSetting(OPTIMIZED_STAT_CALLS);
    }

    private void HandleAuthenticate(ServiceSession session)
    {
        // Only a Facebook session adds this count; the sign-in event below is sent for each
        // network, with a null id when the session has none.
        if (session.Snid == Snid.Facebook)
            TrackCount("FB", "authenticate", session.Snuid.ToString(), session.Expires.ToString(CultureInfo.InvariantCulture), 1);
        TrackEvent(
            new QTrackPlayerAuth { Channel = session.Snid.ToString().ToLowerInvariant(), PlayerId = session.HasPlayerId ? session.PlayerId.Value : null });
        // A second chance for the install, should the service have been missing or the first try
        // have failed; once it is recorded this does nothing.
        TrackInstall();
        TrackVisit();
    }

    private void TrackSession(SessionTrackState state, bool warm)
    {
        var (now, mode) = (OrvaneUtil.CurrentTime, warm ? "warm" : "cold");
        // Must come before the number is read below, since StartSession changes it. At an end the
        // number stays, and the value sent is the seconds since the last start.
        if (state == SessionTrackState.session_start) StartSession(now, mode);
        else TrackCount("session", "ended", mode + "_close", (int)(now - _lastSessionStartDateTime).TotalSeconds);

        var genus = SessionCountToday.ToString(CultureInfo.InvariantCulture);
        CountState("level", state, "", genus, GetMaxLevelReached());
        CountState("top_hats", state, "", genus, GetTotalThreeStars());
        // The flag goes out as text, while the value is the session number and not a count of
        // items.
        CountState("premium_items", state, InventoryHelper.GetFlag("premium_item_purchased").ToString(CultureInfo.InvariantCulture), genus, SessionCountToday);
        OnStatSessionEvent.Tell(state == SessionTrackState.session_end, SessionCountToday);
        // A cold start sends the wallets regardless; a warm one only if the setting doesn't
        // suppress them, and an end never does.
        if (state == SessionTrackState.session_start && (!warm || !(bool)JXProtoDatabase.GetSetting("suppress_wallet_calls"))) TrackWallets(genus);
    }

    private void StartSession(DateTime now, string mode)
    {
        // Compares calendar dates, not elapsed hours, and has to run before the last start is
        // overwritten. A start at 23:50 followed by one at 00:10 gives session 1 again, and
        // another at 00:30 gives 2. On the very first run the unset date differs as well.
        var isNewDay = now.Date != _lastSessionStartDateTime.Date;
        SessionCountToday = isNewDay ? kDefaultSessionCount : SessionCountToday + 1;
        if (isNewDay) TrackDaily();
        _lastSessionStartDateTime = now;
        JXGameManager.RequestSaveUserBlob();
        TrackCount("session", "started", mode + "_start", 1);
        // Without a region manager this is 0, and the text below becomes DLCSTUFF_0.
        var regions = (MapRegionManager.Instance.OrNull()?.GetNumValidRegions() ?? 0).ToString(CultureInfo.InvariantCulture);
        TrackCount(
            "sku", JXPlugin.GetBundleVersion(), Machine.SystemName, JXPlugin.GetModel(), "DLCSTUFF_" + regions, Packages.IsOnline ? "wifi" : "noInfo", 1);
        foreach (var key in (ReadOnlySpan<string>)["device_launch", "device_start", "device_session"]) TrackAssociate(key);
        if (QLocManager.Instance.OrNull() is { } texts) Service?.LogLanguage(texts.Locale, isChanged: false);
        TrackDaily();
        TrackDemographic();
    }

    /// <summary>What he owns, one count for each thing.</summary>
    private static void TrackWallets(string genus)
    {
        const SessionTrackState start = SessionTrackState.session_start;
        // Without a currency store nothing at all is sent, not even lives or sockets, which come
        // from other managers.
        if (InventoryHelper.Currency is not { } currency) return;
        JXCrashReportingManager.LeaveBreadcrumb("TrackSession session_start");
        var (soft, hard) = (GameProtoDatabase.GetSoftCostCurrencyName(), GameProtoDatabase.GetHardCostCurrencyName());
        // The soft and hard currencies are skipped because they have wallets of their own below.
        // Items of which the player has none are left out, to send no row of zeros.
        foreach (var item in JXProtoDatabase.GetDataByType<ProtoInventoryItem>(true)?.Keys ?? Enumerable.Empty<string>())
            if (item != "" && item != soft && item != hard && currency.GetCount(item) is var count and > 0)
                CountState("num_resource_inventory", start, item, genus, count);
        // Unlike the items above, these wallets are sent even when they are empty.
        CountState(soft + "_wallet", start, "", genus, currency.GetCount(soft));
        CountState(hard + "_wallet", start, "", genus, currency.GetCount(hard));
        CountState("sugar_wallet", start, "", genus, currency.GetCount("sugar"));
        CountState("golden_ticket_wallet", start, "", genus, currency.GetCount("golden_ticket"));
        CountState("token_wallet", start, "", genus, currency.GetCount("goldenticket_token"));
        // This count and those after it depend on their manager: if it is missing, the count is
        // left out rather than sent as 0.
        if (MarzelBarManager.Instance.OrNull() is { } bars) CountState("marzel_bar_wallet", start, "", genus, bars.NumMarzelBars);
        if (GoldenTicketManager.Instance.OrNull() is { } fair) CountState("golden_puzzle_wallet", start, "", genus, fair.RushHelper.Milestone);
        if (SocketManager.Instance.OrNull() is { } sockets) CountState("socket", start, "", genus, sockets.GetSocketsPurchasedCount());
        GamePowerupManager.Instance.OrNull()?.TrackPowerupStats(kGameStats, "powerup_wallet", start.ToString(), genus);
        if (GameLivesManager.Instance.OrNull() is { } lives) CountState("life_wallet", start, "", genus, lives.GetLivesCount());
    }

    /// <summary>Once for each computer: it is tried again until it was taken in.</summary>
    private void TrackInstall()
    {
        // Leaves without a trace if a try is under way, the install is already recorded or there
        // is no service yet, so it can be called at any time once the preferences exist.
        if (_trackInstallInFlight || Packages.Preferences!.GetInt(kInstallTrackedPreference) == 1 || Service is not { } service) return;
        _trackInstallInFlight = true;
        service.LogInstall(Came("source"), Came("sendKey"), new Taxonomy(Came("affiliate"), Came("creative"), null, Came("ad_name"), Came("campaign")))
            .CallbackWithTimeout((ended, timedOut) =>
            {
                // Cleared whatever the outcome, or a failed try would block later ones until the
                // game is restarted.
                _trackInstallInFlight = false;
                // The order matters: Result is read only after the task has completed
                // successfully, since reading it earlier would wait or throw.
                if (timedOut || !ended.IsCompletedSuccessfully || !ended.Result.IsSuccessful) return;
                // Set only after a successful answer, and saved at once so that the next start of
                // the game finds it.
                Packages.Preferences!.SetInt(kInstallTrackedPreference, 1);
                Packages.Preferences.Save();
            }, TimeSpan.FromSeconds(5));
    }

    /// <summary>
    /// Parts that the opening link didn't bring go out as empty text, so a visit without a link is
    /// recorded too.
    /// </summary>
    private static void TrackVisit() =>
        Service?.LogVisit(taxonomy: new Taxonomy(Came("affiliate"), Came("creative"), null, Came("family"), Came("genus")), channel: Came("source"));

    /// <summary>How the player came to the game, if a link has opened it.</summary>
    private static string Came(string part) => JXGameManager.InitParams.GetValueOrDefault(part, "");

    private static void TrackDaily()
    {
        TrackCount("settings", "language", QLocManager.PreferredLanguage, 1);
        // A null anywhere along this chain counts as logged out.
        if (Packages.SocialAuthFacebook?.Channel?.Session is { } circle)
            TrackCount("settings", "facebook", "logged_in", circle.Expires.ToString(CultureInfo.InvariantCulture), 1);
        else TrackCount("settings", "facebook", "logged_out", 1);
        TrackCount("settings", "siwa", "logged_out", 1);
    }

    /// <summary>The names that he has chosen himself; the game doesn't know more of him.</summary>
    private static void TrackDemographic()
    {
        // Until the manager that keeps the chosen name exists, an empty name and an unknown gender
        // are sent.
        var (name, gender) =
            FactoryRevealManager.Instance.OrNull() is { } player ? (player.PlayerName, player.PlayerGender) : ("", FactoryRevealManager.Gender.Unknown);
        // The gender passes through its name as text, because the game and the service each have
        // their own enum for it.
        Service?.LogDemographic(0, "", "", name, TrackEnums.StringToGender(gender.ToString()), "", null, "", int.MaxValue, 0, city: "");
    }
}

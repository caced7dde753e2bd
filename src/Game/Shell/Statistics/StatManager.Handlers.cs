/*
 * Turns events raised elsewhere in the game into statistics. RegisterHandlers subscribes once the
 * game has loaded, and RemoveHandlers undoes it when the manager is destroyed; the two lists have
 * to match. The handlers filter out what shouldn't count, put the rest into text and numbers, and
 * pass it on to the tracking methods or straight to the service. OnDialogAnswered stands apart: it
 * is subscribed when the manager is created.
 */
using System.Globalization;
using Orvane.Core.Util;
using Orvane.Qkit;
using Orvane.Qkit.Services.Track;

/// <summary>What happens elsewhere and is counted here, so that whoever does it needn't think of it.</summary>
public partial class StatManager
{
    /// <summary>Makers try a level: each attempt is told apart from those of players.</summary>
    public static bool PlaytestTrack { get; set; }

    /// <summary>A level can be played for the first time.</summary>
    public static void OnLevelUp(string levelName) => TrackMilestone("level_up", levelName);

    private void RegisterHandlers()
    {
        // Removing a handler that isn't subscribed does nothing, so this is harmless the first
        // time and keeps a second load from counting each event twice.
        RemoveHandlers();
        JXSystemMessageManager.OnSystemMessageEvent += SystemMessageEvent;
        JXGameNotifications.MarketOpen += OnMarketOpen;
        JXEngineNotifications.InventoryCurrencyClampedEvent += OnCurrencyClamped;
        JXEngineNotifications.MultiFunctionStatDialog += OnStatDialog;
        JXInventory.CurrencyChanged += OnCurrencyChanged;
        GameProgressManager.onUpdatedLevelPlayCount += OnAttempt;
        JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;
        QLocManager.LocaleChanged += OnLocaleChanged;
        ProtoSocket.ProtoSocketStateChanged += OnSocketStateChanged;
        OrvaneNativeCallbacks.OnLocalNotificationReceived += OnLocalNotificationReceived;
        NotificationManager.OnLocalNotificationScheduled += OnLocalNotificationScheduled;
        OrvanePushNotification.OnPushNotificationClicked += OnPushNotificationClicked;
        // The connection is watched only if the network package exists by now; it isn't looked for
        // again later.
        if (Packages.Net is { } net) net.NetStatus.StatusChanged += OnConnectionChanged;
    }

    /// <summary>
    /// An entry missing here would go on counting after the manager is gone, and would be doubled
    /// by the next RegisterHandlers.
    /// </summary>
    private void RemoveHandlers()
    {
        JXSystemMessageManager.OnSystemMessageEvent -= SystemMessageEvent;
        JXGameNotifications.MarketOpen -= OnMarketOpen;
        JXEngineNotifications.InventoryCurrencyClampedEvent -= OnCurrencyClamped;
        JXEngineNotifications.MultiFunctionStatDialog -= OnStatDialog;
        JXInventory.CurrencyChanged -= OnCurrencyChanged;
        GameProgressManager.onUpdatedLevelPlayCount -= OnAttempt;
        JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;
        QLocManager.LocaleChanged -= OnLocaleChanged;
        ProtoSocket.ProtoSocketStateChanged -= OnSocketStateChanged;
        OrvaneNativeCallbacks.OnLocalNotificationReceived -= OnLocalNotificationReceived;
        NotificationManager.OnLocalNotificationScheduled -= OnLocalNotificationScheduled;
        OrvanePushNotification.OnPushNotificationClicked -= OnPushNotificationClicked;
        if (Packages.Net is { } net) net.NetStatus.StatusChanged -= OnConnectionChanged;
    }

    private static void SystemMessageEvent(
        string eventType, JXSystemMessageManager.SystemMessageType messageType, string reason, long myVersion, long requiredVersion)
    {
        // Views of the dialog count for each message type, other events only when an upgrade is
        // forced.
        if (eventType != TERMINOLOGY_DIALOG_VIEW && messageType != JXSystemMessageManager.SystemMessageType.ForceUpgrade) return;
        TrackCount(
            TERMINOLOGY_DIALOG, "system_message", eventType, messageType.ToString(), reason, myVersion.ToString(CultureInfo.InvariantCulture),
            requiredVersion.ToString(CultureInfo.InvariantCulture), 1);
    }

    private static void OnLocalNotificationScheduled(string kind, string about, long time)
    {
        // The pattern fails on a missing client as well as on an id of 0 or less, so nothing is
        // sent without a known player.
        if (TolmClientV2.Singleton is { Qid: > 0 and var player })
            TrackMessage([player], "local_notif", "scheduled", kind, about, "", time.ToString(CultureInfo.InvariantCulture));
    }

    private static void OnLocalNotificationReceived(JsonMap? userInfo)
    {
        // Unlike the scheduled message, this carries the time at which it is handled; details
        // missing from userInfo go out as empty text.
        if (userInfo == null || TolmClientV2.Singleton is not { Qid: > 0 and var player }) return;
        TrackMessageClick(
            player, "local_notif", OrvaneUtil.GetOrDefault(userInfo, "trackerClass", ""), OrvaneUtil.GetOrDefault(userInfo, "trackData", ""),
            OrvaneUtil.GetOrDefault(userInfo, "creativeId", ""), JXTime.CurrentUnix().ToString(CultureInfo.InvariantCulture));
    }

    private static void OnPushNotificationClicked(JsonMap userInfo) =>
        Service?.LogMessageClickSendKey(OrvaneUtil.GetOrDefault(userInfo, "sendkey", ""), "click");

    private static void OnAttempt()
    {
        // For players nothing is sent from here; only with PlaytestTrack on does an attempt count,
        // under dev_level.
        if (PlaytestTrack) GameplayStats.StatsGameplayCount("level_started", "dev_level", null, GameplayStats.GetPlayedCountText(), 1);
    }

    private static void OnMarketOpen(string categoryId, int categoryItemCount) => TrackCount(
        "hud_clicks", "market", categoryId, "view_tab", categoryItemCount.ToString(CultureInfo.InvariantCulture),
        JXAlertManager.NumAlertsForCategory("market").ToString(CultureInfo.InvariantCulture), 1);

    private static void OnCurrencyClamped(string currency, int amount) => TrackCount("inv_clamp", currency, amount);

    private static void OnStatDialog(string kingdom, string phylum) => TrackCount(TERMINOLOGY_DIALOG, kingdom, phylum, 1);

    /// <summary>
    /// Subscribed in OnCreated, so answers given before the game has loaded count too. The dialog
    /// itself brings the names and the value.
    /// </summary>
    private static void OnDialogAnswered(ModalDialog dialog, string button) =>
        TrackCount(dialog.Counter, dialog.Kingdom, button, dialog.ClassValue, dialog.Family, dialog.Genus, dialog.Milestone, dialog.Val);

    /// <summary>
    /// The arguments are ignored; which way the connection went is read from Packages at this
    /// moment.
    /// </summary>
    private static void OnConnectionChanged(object? sender, EventArgs args) => TrackCount("connection", Packages.IsOnline ? "go_online" : "go_offline", 1);

    private static void OnLocaleChanged() =>
        TrackEvent(new QTrackGameLocale { Kingdom = QLocManager.Instance.OrNull()?.Locale, Phylum = QTrackGameLocale.EPhylum.GameUiLang });

    private void OnFriendsDataUpdated(bool error)
    {
        // After a failed update the friend lists aren't read, so no number is sent for them.
        if (error) return;
        Count("num_friends", NumFriendsMetric.NumSnFriends, SocialManager.GetFriends().Count);
        Count("app_friends", NumFriendsMetric.NumFriendsWithApp, SocialManager.AppUserFriends.Count);

        void Count(string what, NumFriendsMetric metric, int friends)
        {
            // Labelled session_start whenever the friends arrive, with the day's session number
            // beside it. The same number also goes to the service as a friends metric.
            CountState(what, SessionTrackState.session_start, "facebook", SessionCountToday.ToString(CultureInfo.InvariantCulture), friends);
            Service?.LogNumFriends(metric, friends);
        }
    }

    private static void OnCurrencyChanged(string[] parts)
    {
        // Six parts are needed, as index 5 is read; a shorter array is dropped and anything after
        // the sixth is ignored.
        if (parts.Length > 5) TrackCount(parts[0], parts[1], parts[2], parts[3], parts[4], parts[5], 1);
    }

    private static void OnSocketStateChanged(ProtoSocket socket, ProtoSocket.ESocketState state, ProtoSocket.ESocketState previous)
    {
        // Counts only the step up across the boundary, not moves between states on the same side
        // of it. This leans on the order of the enum's values.
        if (previous <= ProtoSocket.ESocketState.ActiveGroupDependent && state >= ProtoSocket.ESocketState.Active)
            TrackMilestone(socket.id!, GetMaxLevelReached().ToString(CultureInfo.InvariantCulture));
    }
}

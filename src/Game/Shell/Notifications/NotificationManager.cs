using System.Collections;
using System.Globalization;
using Orvane.Core.Util;

/// <summary>
/// Reminders for while the player is away. Features add and take back what they like; only when the window is put away are they handed on, and when
/// it comes back they wait here again. A game that is closed reminds nobody.
/// </summary>
public sealed partial class NotificationManager : Manager<NotificationManager>, IUserBlobCallbacks2
{
    public const int DAILY_NOTIFICATION_MAX = 10;
    public const int kTierCount = 5;

    private const string FullLivesSetting = "local_push_notif_master_Local_Full_Lives_Notif";

    private readonly Dictionary<(NotificationSubtype Subtype, string Id), NotificationItem> _notificationTracker = [];
    private readonly HashSet<string> _told = [];
    private List<NotificationItem> _notificationItems = [];
    private bool _initialized;
    private bool _isAway;

    /// <summary>The window has just been put away, or what was handed on has been taken back, because a reminder comes or goes.</summary>
    private bool _isToHandOver;

    /// <summary>Whether the player wants to be reminded.</summary>
    public PushNotifPermissionsHelper Permissions { get; } = new();

    /// <summary>One that is waiting already stays as it is: who wants another takes it back first.</summary>
    /// <param name="tier">From 0 to 4: how far apart those may lie that are told as one.</param>
    /// <param name="forceShow">Even if there is one of that name.</param>
    public void AddLocalNotification(NotificationSubtype subtype, int tier, string uniqueId, string message, long unixTriggerSeconds,
        NotificationAggregation aggregation, string itemId,
        string trackData, NotificationType nType, bool forceShow)
    {
        if (!_initialized) return;
        if (_isAway) TakeBack();
        DropPassed();
        var isWanted = tier is >= 0 and < kTierCount && !_notificationItems.Exists(item => item.uniqueId == uniqueId)
            && (nType != NotificationType.FullLives || JXProtoDatabase.GetSetting(FullLivesSetting) > 0);
        if (!isWanted && !forceShow) return;
        var added = new NotificationItem
        {
            tier = Math.Clamp(tier, 0, kTierCount - 1),
            triggerTimeSeconds = unixTriggerSeconds,
            originalTriggerTimeSeconds = unixTriggerSeconds,
            aggregation = aggregation,
            type = nType,
            subtype = subtype, itemStringKey = itemId, message = message, uniqueId = uniqueId, trackData = trackData,
        };
        _notificationItems.Add(added);
        Sort();
        _notificationTracker[(subtype, uniqueId)] = added;
    }

    public void RemoveLocalNotification(NotificationSubtype subtype, string uniqueId)
    {
        if (!_notificationTracker.Remove((subtype, uniqueId), out var item)) return;
        if (_isAway) TakeBack();
        _notificationItems.Remove(item);
    }

    /// <summary>In place of the one that waits under that name. Nobody is reminded of what has passed: 0 only takes that one back.</summary>
    public static void Remind(string id, string message, long unixSeconds, NotificationType type = NotificationType.Other, string trackedAs = "")
    {
        if (Instance.OrNull() is not { } reminders) return;
        reminders.RemoveLocalNotification(NotificationSubtype.Others, id);
        if (unixSeconds > JXTime.CurrentServerTimeWithOffsetAndFallback)
            reminders.AddLocalNotification(
                NotificationSubtype.Others, 2, id, message, unixSeconds, NotificationAggregation.None, "", trackedAs, type, false);
    }

    /// <summary>
    /// Something that others have just done. In the game he sees it by himself; while the window is put away the desktop says it, of each sort once
    /// until he comes back.
    /// </summary>
    public static void TellWhileAway(string sort, string title, string message)
    {
        if (Instance.OrNull() is { _isAway: true } reminders && reminders._told.Add(sort)) QueueNow(sort, title, message, []);
    }

    public bool HasLocalNotification(NotificationSubtype subtype, string uniqueId) => _notificationTracker.ContainsKey((subtype, uniqueId));

    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { "pn_optedin", Permissions.OptedIn }, { "seen_soft", Permissions.SoftPromptSeenCount }, { "ool", Permissions.HasReachedZeroLives },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        Permissions.OptedIn = OrvaneUtil.GetOrDefault(data, "pn_optedin", Permissions.OptedIn);
        Permissions.SoftPromptSeenCount = OrvaneUtil.GetOrDefault(data, "seen_soft", Permissions.SoftPromptSeenCount);
        Permissions.HasReachedZeroLives = OrvaneUtil.GetOrDefault(data, "ool", Permissions.HasReachedZeroLives);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXStartupManager.AddInitializer(StartupInitializer);
    }

    protected override void OnDestroyed()
    {
        Permissions.Cleanup();
        Packages.Beacon?.Client?.RemoveHandler(Line); // the line outlives a game that is loaded anew, and keeps who listened first
    }

    protected override void OnPause(bool isPaused)
    {
        GameSounds.HandleGamePause(isPaused);
        _isAway = isPaused;
        _told.Clear();
        TakeBack();
        if (isPaused) return;
        OrvaneLocalNotifications.CancelAllLocalNotifications();
        JXEngineNotifications.RaiseGameUnpaused();
    }

    /// <summary>When each feature has said of what it wants to remind him. The game goes on behind the window, and so may they.</summary>
    protected override void OnFrame()
    {
        if (!_isAway || !_isToHandOver) return;
        HandOver();
        _isToHandOver = false;
    }

    private IEnumerator StartupInitializer()
    {
        _initialized = true;
        ListenToOthers();
        yield return null;
    }

    private static void QueueNow(string sort, string title, string message, Dictionary<string, string> about)
    {
        var now = JXTime.dateTimeToUnix(OrvaneUtil.CurrentUTCTime).ToString(CultureInfo.InvariantCulture);
        OrvaneLocalNotifications.QueueNotification(
            new UILocalNotification { firedateunixts = now, alertTitle = title, alertBody = message, id = sort, userInfo = about });
    }

    private void DropPassed()
    {
        var now = JXTime.CurrentLocalTimeWithoutOffset;
        foreach (var item in _notificationItems.FindAll(item => item.triggerTimeSeconds <= now)) Forget(item);
        _notificationItems.RemoveAll(item => item.triggerTimeSeconds <= now);
    }

    /// <summary>Another may have its name by now.</summary>
    private void Forget(NotificationItem item)
    {
        if (_notificationTracker.GetValueOrDefault((item.subtype, item.uniqueId)) == item) _notificationTracker.Remove((item.subtype, item.uniqueId));
    }

    private void Sort() => _notificationItems = [.. _notificationItems.OrderBy(static item => item.triggerTimeSeconds)];
}

/*
 * Moves waiting reminders into the desktop's queue and back. HandOver, run from OnFrame while the
 * window is away, takes them earliest first from _notificationItems, merges and spaces them, and
 * puts each into the active or the skipped list. TakeBack joins the three lists again, restores
 * the original times and asks for a new hand-over; it runs at each change of pause and when a
 * reminder is added or removed while away. The day's count outlasts both, so that repeated
 * hand-overs share one daily limit.
 */
using System.Globalization;
using Orvane.Core.Util;

public partial class NotificationManager
{
    private const int kSecondsPerDay = 86400;

    /// <summary>By tier: within how many seconds those lie that are told as one. The first also keeps any two of a kind apart.</summary>
    private static readonly int[] _tierCooldownSeconds = [5, 1800, 7200, 86400, 604800];

    /// <summary>What kind of reminder was handed on, what it is about, and when it comes.</summary>
    public static event Action<string, string, long>? OnLocalNotificationScheduled;

    private readonly List<NotificationItem> _activeNotifications = [];
    private readonly List<NotificationItem> _skippedNotifications = [];
    /// <summary>
    /// The day that _dailyNotifications counts for; TakeBack starts again from 0 once the date
    /// differs.
    /// </summary>
    private DateTime _dateOfPause;

    /// <summary>Shown today already.</summary>
    private int _dailyNotifications;

    /// <summary>What a day has too many of is left out: it doesn't move to the next.</summary>
    private void HandOver()
    {
        _activeNotifications.Clear();
        _skippedNotifications.Clear();
        // What is due but not yet shown stays in the queue. The rest is queued anew below and
        // would otherwise come twice.
        OrvaneLocalNotifications.CancelThoseToCome();
        _dateOfPause = OrvaneUtil.CurrentUTCTime.Date;
        DropPassed();
        var (day, count) = (JXTime.dateTimeToUnix(_dateOfPause), _dailyNotifications);
        if (count >= DAILY_NOTIFICATION_MAX) (day, count) = (day + kSecondsPerDay, 0);
        while (_notificationItems.Count > 0)
        {
            var item = _notificationItems[0];
            _notificationItems.RemoveAt(0);
            // A full day moves the start on to the next midnight. If the tenth comes at 20:00, one
            // for 21:00 lies before that start and is skipped, while one for 08:00 the next
            // morning is the first of a new ten.
            if (item.triggerTimeSeconds < day)
            {
                _skippedNotifications.Add(item);
                continue;
            }

            var late = item.triggerTimeSeconds - day - kSecondsPerDay;
            if (late >= 0) (day, count) = (day + Math.Max(1, late / kSecondsPerDay) * kSecondsPerDay, 0);
            if (item.aggregation != NotificationAggregation.None) Merge(item);
            _activeNotifications.Add(item);
            if (item.message != "") Queue(item);
            if (++count == DAILY_NOTIFICATION_MAX) (day, count) = (day + kSecondsPerDay, 0);
            KeepApart(item);
        }
    }

    private void KeepApart(NotificationItem shown)
    {
        if (shown.subtype == NotificationSubtype.Reactivation) return;
        // With one shown at 100, two of its subtype at 102 and 103 both move to 105; when the
        // first of them is shown, the other moves on to 110.
        var next = shown.triggerTimeSeconds + _tierCooldownSeconds[0];
        foreach (var item in _notificationItems)
            if (item.subtype == shown.subtype) item.triggerTimeSeconds = Math.Max(item.triggerTimeSeconds, next);
        // A reminder that was pushed back may now lie behind others, and HandOver relies on index
        // 0 being the earliest.
        Sort();
    }

    /// <summary>The first speaks for all that follow soon, when the last of them is due.</summary>
    private void Merge(NotificationItem item)
    {
        var last = item.triggerTimeSeconds + _tierCooldownSeconds[item.tier];
        // The span is measured from the first alone. In tier 1, a first at 1000 reaches to 2800:
        // those at 2000 and 2700 join and all are told at 2700, but one at 2900 waits for its own
        // turn.
        var others = _notificationItems.FindAll(other => other.triggerTimeSeconds <= last && other.tier == item.tier && other.aggregation == item.aggregation);
        _notificationItems.RemoveAll(others.Contains);
        // Kept here so that TakeBack can bring each back with its own time.
        _skippedNotifications.AddRange(others);
        if (others.Count > 0) item.triggerTimeSeconds = others[^1].triggerTimeSeconds;
        // Several reminders about the same thing leave this empty and get the "_one" text; one
        // other thing makes "_two", more make "_multi", which is still given only two names.
        var named = others.Where(other => other.itemStringKey != "" && other.itemStringKey != item.itemStringKey)
            .DistinctBy(static other => other.itemStringKey)
            .ToList();
        item.handedTrackData = string.Join(' ', [item.trackData, .. named.Select(static other => other.trackData)]);
        var (key, package) = item.aggregation switch
        {
            NotificationAggregation.AdventureReady => ("adventureReady", "Item"),
            NotificationAggregation.CraftReady => ("craftReady", "Item"),
            NotificationAggregation.CollectReady => ("resourceReady", "Item"),
            NotificationAggregation.BuildingReady => ("buildingReady", "Item"),
            _ => ("", ""),
        };
        var words = new Dictionary<string, object?> { ["item1"] = QLoc.TK(package, $"{item.itemStringKey}_name") };
        if (named.Count > 0) words["item2"] = QLoc.TK(package, $"{named[0].itemStringKey}_name");
        item.handedMessage = QLoc.T("App", key + (named.Count switch { 0 => "_one", 1 => "_two", _ => "_multi" }), words);
    }

    private static void Queue(NotificationItem item)
    {
        // Reactivation ends here: it stays among the active ones but reaches neither the event nor
        // the desktop.
        if (item.TrackerClass is not { } trackerClass) return;
        var (title, about) = (QLoc.T("Game", "NotificationTitle"), item.handedTrackData ?? item.trackData);
        OnLocalNotificationScheduled.Tell(trackerClass, about, item.triggerTimeSeconds);
        OrvaneLocalNotifications.QueueNotification(new UILocalNotification
        {
            firedateunixts = item.triggerTimeSeconds.ToString(CultureInfo.InvariantCulture),
            alertBody = item.handedMessage ?? item.message,
            alertTitle = title,
            ticker = title,
            alertLaunchImage = "notification_icon",
            id = ((int)item.type).ToString(CultureInfo.InvariantCulture),
            richImageKey = item.type.ToString(),
            userInfo = { ["trackerClass"] = trackerClass, ["creativeId"] = "", ["trackData"] = about },
        });
    }

    /// <summary>What is still to come waits here again, for its own time.</summary>
    private void TakeBack()
    {
        var (now, today) = (JXTime.dateTimeToUnix(OrvaneUtil.CurrentUTCTime), OrvaneUtil.CurrentUTCTime.Date);
        if (_dateOfPause != today) _dailyNotifications = 0;
        // Has to run before the times are reset, since it goes by the times that were handed on.
        _dailyNotifications += _activeNotifications.Count(item => item.triggerTimeSeconds < now && item.triggerTimeSeconds >= JXTime.dateTimeToUnix(today));
        var all = _notificationItems.Concat(_activeNotifications).Concat(_skippedNotifications).ToList();
        _activeNotifications.Clear();
        _skippedNotifications.Clear();
        foreach (var item in all) item.ResetNotification();
        // RemoveLocalNotification deletes the tracker entry before it calls this, so a reminder
        // removed while away is dropped here.
        _notificationItems = all.FindAll(item =>
            item.subtype != NotificationSubtype.Reactivation && item.triggerTimeSeconds > now && HasLocalNotification(item.subtype, item.uniqueId));
        foreach (var item in all.Except(_notificationItems)) Forget(item);
        Sort();
        (_dateOfPause, _isToHandOver) = (today, true);
    }
}

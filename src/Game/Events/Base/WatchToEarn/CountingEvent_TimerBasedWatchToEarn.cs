using System.Collections;

/// <summary>A clip on the event's own page: a few a day, with a while between them, and each pays something else.</summary>
public sealed class CountingEvent_TimerBasedWatchToEarn : BaseEvent_RestingWatchToEarn, IUserBlobCallbacksUniqueIdentifier
{
    private const string Points = "points";
    private const string Reminder = "minievent_w2e";

    /// <summary>Nobody is called back for a clip that comes sooner than after so many seconds.</summary>
    private const string LOCAL_NOTIF_COOLDOWN_THRESHOLD_SETTING = "mini_event_w2e_ln_cooldown_threshold";

    public CountingEventContext Event = null!;

    /// <summary>Each kind has an offer of its own.</summary>
    public string UniqueIdentifier => Event.manager.OrNull()?.GetType().Name ?? "";

    /// <summary>Null when the player has had all of the day.</summary>
    public KeyValuePair<string, int>? NextReward =>
        Data?.timerRewards is { } rewards && GetPaidCountToday() is var count && count < rewards.Length ? rewards[count] : null;

    /// <summary>It is shown, though one may have to wait for it.</summary>
    public bool CanShow =>
        NextReward != null && _enabled && PassLevelCheck() && Packages.IsOnline && Event is { HasMaxEventItems: false, SecondsLeft: > EVENT_EPOCH_OFFSET };

    protected override EventTypeManager? Manager => Event.manager;
    protected override long Cooldown => Data?.timerCooldown ?? 0;
    protected override bool _enabled => Data?.IsTimerEnabled ?? false;
    protected override int _frequencyCap => Data?.timerRewards?.Length ?? 0;

    private GatherEvent_W2EData? Data => _w2eData as GatherEvent_W2EData;

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        CanShow && CoolDownTimeLeft == 0 && base.MeetsSurfacingRequirements(shouldLog, isSourceLevelLoss);

    /// <param name="watched">Also when there was nothing for it. The event's page gives what it has brought.</param>
    public IEnumerator Watch(Action watched)
    {
        if (NextReward is not { } reward) yield break;
        Track("click");
        var isEarned = false;
        yield return DisplayAdvertisement(success => isEarned = success, AdPlacementId);
        if (isEarned) GrantReward(reward);
        watched();
    }

    /// <param name="what">"display" or "click".</param>
    public void Track(string what) => StatManager.TrackCount("W2E", Event.TypeStat, "main_dialog", what, "", GameProgressManager.GetLastUnlockedLevelName(), 1);

    /// <summary>Who goes while the offer rests hears when there is another clip.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (isPaused && CoolDownTimeLeft is > 0 and var wait
            && Data is { LocalNotifEnabled: true, timerNotification: { Length: > 0 } text, timerCooldown: var pause }
            && pause >= (long)JXProtoDatabase.GetSetting(LOCAL_NOTIF_COOLDOWN_THRESHOLD_SETTING)
            && Now + wait <= Event.EndTimestamp - EVENT_EPOCH_OFFSET
            && NextReward != null)
            NotificationManager.Remind(Reminder, QLoc.T("Dialogs", text), Now + wait);
    }

    private void GrantReward(KeyValuePair<string, int> reward)
    {
        BeginRest();
        if (reward.Key == Points)
        {
            Event.AddW2EEventItemAmount(reward.Value);
        }
        else
        {
            Event.AddRewards([reward]);
            JXGameManager.SaveUserBlobImmediate(true);
        }
    }
}

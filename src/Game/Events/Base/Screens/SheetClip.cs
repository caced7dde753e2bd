using static Stage.Ui;

/// <summary>
/// The way to an event's clip on one of its sheets, or how long it is to the next one. A clip may come while the player looks; when there is none any more
/// today, nothing is there.
/// </summary>
public sealed class SheetClip : Component
{
    private BaseEvent_WatchToEarn _offer = null!;
    private SceneObject _button = null!;
    private SceneObject _rest = null!;
    private Action _seen = null!;

    /// <param name="seen">The button has come, and can be counted.</param>
    public static Element Layout(BaseEvent_WatchToEarn offer, Element button, Action watch, Action seen) =>
        Stack(button.Named("Clip"), Rest(offer as BaseEvent_RestingWatchToEarn)).Add<SheetClip>(clip =>
        {
            (clip._offer, clip._button, clip._rest, clip._seen) = (offer, clip.Object.Child("Clip")!, clip.Object.Child("Rest")!, seen);
            clip._button.IsActive = false;
            clip._button.GetBelow<Button>(true)!.Clicked += () =>
            {
                if (offer.IsReady) watch();
            };
        });

    /// <summary>Only how long it is to the next one.</summary>
    public static Element Rest(BaseEvent_RestingWatchToEarn? offer) =>
        Row(8, Icon("film", 26), Text("", TextStyle.Note).Add<EventTimer>(timer => timer.Says = () =>
            QLoc.T2("Dialogs", "Event_WatchAgain", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(offer.OrNull()?.CoolDownTimeLeft ?? 0)))).Named("Rest");

    protected override void OnFirstRun()
    {
        JXEngineNotifications.PeriodicUpdate1sec += Show;
        GameNotifications.RewardAdsRefreshed += Show;
        if (!_offer.IsReady) RewardedAdManager.Instance.OrNull()?.CacheAdIfNotAvailable();
        Show();
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= Show;
        GameNotifications.RewardAdsRefreshed -= Show;
    }

    private void Show()
    {
        var isReady = _offer.Exists() && _offer.IsReady;
        if (isReady && !_button.IsActive) _seen();
        _button.IsActive = isReady;
        _rest.IsActive = !isReady && _offer.OrNull() is BaseEvent_RestingWatchToEarn { IsResting: true };
        Object.IsActive = _button.IsActive || _rest.IsActive;
    }
}

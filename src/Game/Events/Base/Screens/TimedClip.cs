using static Stage.Ui;

/// <summary>The way to the next clip of the day, with what it pays, or how long it still takes. As long as there is none, nothing is there.</summary>
public sealed class TimedClip : Component
{
    private CountingEvent_TimerBasedWatchToEarn _offer = null!;
    private SceneObject _button = null!;
    private Label _wait = null!;
    private bool _isWatching;

    /// <param name="watched">The page shows something else now.</param>
    public static Element Layout(CountingEvent_TimerBasedWatchToEarn offer, Action watched)
    {
        var (id, amount) = offer.NextReward ?? default;
        var icon = GameReward.Create(id, amount, SourceType.Event)?.IconName ?? offer.Event.CurrentEventInstance?.UIData?.icon ?? "";
        return Stack(
            Button("blue", QLoc.T2("Dialogs", "+Amount", "n", amount), 170, 72, "film").Over(1, 0, Icon(icon, 44), -8, 8).Named("Clip"),
            Text("", TextStyle.Note).Named("Wait")).Add<TimedClip>(
            clip =>
            {
                (clip._offer, clip._button, clip._wait) = (offer, clip.Object.Child("Clip")!, clip.Object.Child("Wait")!.Get<Label>()!);
                clip._button.IsActive = false;
                clip._button.GetBelow<Button>(true)!.Clicked += () => clip.Watch(watched);
            });
    }

    protected override void OnFirstRun()
    {
        JXEngineNotifications.PeriodicUpdate1sec += Tell;
        GameNotifications.RewardAdsRefreshed += Tell;
        if (!_offer.IsReady) RewardedAdManager.Instance.OrNull()?.CacheAdIfNotAvailable();
        Tell();
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= Tell;
        GameNotifications.RewardAdsRefreshed -= Tell;
    }

    private void Tell()
    {
        var (wait, isReady) = (_offer.CoolDownTimeLeft, _offer.IsReady);
        if (isReady && !_button.IsActive) _offer.Track("display");
        _button.IsActive = isReady;
        _wait.Text = wait == 0 ? "" : QLoc.T2("Dialogs", "Event_WatchAgain", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(wait));
        Object.IsActive = isReady || wait > 0;
    }

    private void Watch(Action watched)
    {
        if (_isWatching || !_offer.Enabled()) return;
        _isWatching = true;
        _offer.StartRoutine(_offer.Watch(watched));
    }
}

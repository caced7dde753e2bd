using static Stage.Ui;

/// <summary>
/// The way to an event's clip, on a sheet where something is missing. One may come while the player looks, and the last one of the day takes its button along.
/// </summary>
public sealed class ClipWhileThere : Component
{
    private BaseEvent_WatchToEarn _offer = null!;
    private SceneObject _button = null!;

    public static Element Layout(BaseEvent_WatchToEarn offer, int amount, float width, float height, Action watch) =>
        Stack(Button("amber", QLoc.T2("Dialogs", "+Amount", "n", amount), width, height, "film").Named("Clip")).Add<ClipWhileThere>(clip =>
        {
            (clip._offer, clip._button) = (offer, clip.Object.Child("Clip")!);
            clip._button.IsActive = false;
            clip._button.GetBelow<Button>(true)!.Clicked += () =>
            {
                if (offer.IsReady) watch();
            };
        });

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
        var isThere = _offer.Exists() && _offer.IsReady;
        if (isThere && !_button.IsActive && _offer.Enabled() && _offer is BaseEvent_TimerWatchToEarn timed) timed.CountClip("view");
        Object.IsActive = _button.IsActive = isThere;
    }
}

using static Stage.Ui;

/// <summary>Who looks for gold in the store can also have some for the day's next clip. Nothing is there while there is none.</summary>
public sealed class WatchToEarnStoreOffer : Component
{
    private SceneObject _button = null!;
    private Label _amount = null!;

    public static Element Layout() => Stack(
        Button("blue", QLoc.T2("Dialogs", "DesperateBuy_Watch"), 280, 60, "film").Named("WatchClip")
            .OnClick(WatchToEarnDailyDiamondWidget.OnClickDefaultHUD)
            .Over(1, 0, Chip("white", " ", "coin").Named("Amount"), 12, 2)).Add<WatchToEarnStoreOffer>(static offer =>
        {
            (offer._button, offer._amount) = (offer.Object.Find("WatchClip")!, offer.Object.Find("Amount")!.GetBelow<Label>(true)!);
            offer._button.IsActive = false;
        });

    protected override void OnFirstRun()
    {
        GameNotifications.RewardAdsRefreshed += Show;
        if (FindReward() == null) RewardedAdManager.Instance.OrNull()?.CacheAdIfNotAvailable();
        Show();
    }

    protected override void OnDestroyed() => GameNotifications.RewardAdsRefreshed -= Show;

    private static GameReward? FindReward() =>
        GlobalHelper.IsInRoomState() && WatchToEarnDailyRewardManager.Instance.OrNull() is { } offer && offer.Enabled(false, false)
            ? offer.GetCurrentReward() : null;

    private void Show()
    {
        var reward = FindReward();
        Object.IsActive = _button.IsActive = reward != null;
        if (reward != null) _amount.Text = GameRewardManager.GetRewardAmountText(reward);
    }
}

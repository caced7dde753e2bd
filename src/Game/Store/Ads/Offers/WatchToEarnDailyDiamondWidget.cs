using System.Globalization;
using static Stage.Ui;

/// <summary>The way to the next clip of the day, with what it pays. It is there only while there is one, and no event that has it on its own sheet.</summary>
public class WatchToEarnDailyDiamondWidget : Component
{
    private static bool hasLogged;

    private SceneObject _button = null!;
    private Label freeText = null!;

    private static bool IsElsewhere =>
        OfferwallHudWidget.IsWanted || EventManager.GetEventManagerStatic<TrackingEventManager_WatchToEarn>().OrNull() is { IsActiveForMe: true };

    public static Element Layout() => new Element("DailyClip", static box => (box.FixedWidth, box.FixedHeight) = (84, 96))
        .Add<WatchToEarnDailyDiamondWidget>()
        .With<WatchToEarnDailyDiamondWidget>(static hud =>
            hud._button = Press("square-white", Icon("film", 52), 72).Named("DailyClipButton").OnClick(Ask)
                .Over(.5f, 1, Chip("white", " ", "coin").With<Label>(text => hud.freeText = text), 0, 2).Build(hud.Object.AddChild("Place")));

    /// <summary>A picture alone doesn't say what it begins.</summary>
    private static void Ask()
    {
        if (WatchToEarnDailyRewardManager.Instance.OrNull()?.GetCurrentReward() is { } reward)
            JXGenericDialog.Open(
                QLoc.T("Dialogs", "DailyClip_Title"),
                QLoc.T2("Dialogs", "DailyClip_Body", "amount", GameRewardManager.GetRewardAmountText(reward)),
                QLoc.T("Dialogs", "DesperateBuy_Watch"),
                OnClickDefaultHUD).OrNull()?.LetEscapeDecline();
    }

    /// <summary>The next one, now.</summary>
    public static void OnClickDefaultHUD()
    {
        WatchToEarnDailyRewardManager.Instance.OrNull()?.TrackStat("video_option_click", "", "hud", GameProgressManager.GetLastUnlockedLevelName());
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not DailyRewardState } states) return;
        if (Packages.IsOnline) states.PushGameState<DailyRewardState>();
        else states.PushGameState<OfflineState>();
    }

    protected override void OnFirstRun()
    {
        GameNotifications.RewardAdsRefreshed += UpdateIcon;
        UpdateIcon();
    }

    protected override void OnDestroyed() => GameNotifications.RewardAdsRefreshed -= UpdateIcon;

    private void UpdateIcon()
    {
        var offer = WatchToEarnDailyRewardManager.Instance;
        var reward = !IsElsewhere && offer.Exists() && offer.Enabled(true, !hasLogged) ? offer.GetCurrentReward() : null;
        hasLogged = true;
        if (_button.IsActive != (reward != null)) GameNotifications.RaiseWatchToEarnHUDEnabled(reward != null);
        _button.IsActive = reward != null;
        if (reward == null) return;
        offer!.TrackStat("video_option_view", "hud", offer.GetWatchCountToday().ToString(CultureInfo.InvariantCulture), GameplayStats.GetCurrentLevelName());
        freeText.Text = GameRewardManager.GetRewardAmountText(reward);
    }
}

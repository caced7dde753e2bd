using System.Globalization;
using MarzelMatch.Subscription;
using static Stage.Ui;

/// <summary>No lives, or not all: how long until the next one, and what it costs to have them all at once.</summary>
[Dialog(ViewModel = typeof(LivesCountViewModel), Results = ["Purchase", "WatchVideo", "Cancel"])]
public class GetLivesDialog : ModalDialog, IHasLayout
{
    public Label? TimerLabel;
    public Label? CountDownLabel;
    public Label? RefillLivesLabel;
    public Label? CostLabel;
    public SceneObject? PurchaseButton;
    public SceneObject? WatchToEarnPanel;
    public SceneObject? SubscriptionPanel;

    private readonly List<PictureWidget> _hearts = [];
    private GameLivesManager? gLM;

    /// <summary>Under which it is counted.</summary>
    protected virtual string Kind => WatchToEarnPanel!.IsActive ? "w2e" : "standard";

    protected virtual bool HasRoomForMembership => true;

    public Element Layout() => Dialog("teal", Say(GameLivesManager.Instance.OrNull()?.CanUseLife() == true ? "GetLives_TitleSome" : "GetLives_Title"), Column(
        14, Space(460, 8),
        Row(6, Heart(), Heart(), Heart(), Heart(), Heart()).Named("Hearts"),
        Space(0, 2),
        Text("", TextStyle.Lead).With<Label>(label => TimerLabel = label),
        Text("", TextStyle.Figure.Sized(44)).With<Label>(label => CountDownLabel = label),
        Divider(360).Over(0, .5f, SugarMachineBadge.Layout(), -20, -62),
        Ways(),
        Stack().Named("Membership").Do(panel => (SubscriptionPanel = panel).IsActive = false)), 600).CanClose("Cancel", "click_close")
        .WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));

    public override void Setup(object?[] setupArgs)
    {
        Get<LivesCountViewModel>()!.Initialize(null, null);
        WatchToEarnPanel!.IsActive = false;
        base.Setup(setupArgs);
        Object.GetBelow<SugarMachineBadge>(true)!.Initialize(null, [nameof(GetLivesDialog)]);
        gLM = GameLivesManager.Instance;
        (Kingdom, Phylum, ClassValue, Family) = ("get_lives_dialog", "view", Kind, "");
        Genus = (gLM.OrNull()?.GetLivesCount() ?? 0).ToString(CultureInfo.InvariantCulture);
        OfferClip();
        StatManager.TrackCount(Counter, Kingdom, Phylum, ClassValue, Family, Genus, Milestone, Val);
        if (HasRoomForMembership && SubscriptionPanels.CanShow) SubscriptionHelper.OpenSubscriptionMainDialog(SubscriptionPanels.OutOfLives, SubscriptionPanel);
        GameNotifications.LivesChanged += UpdateLivesTimer;
        GameNotifications.RewardAdsRefreshed += OfferClip;
        LoadClip();
        CallEvery(0, 1, UpdateLivesTimer);
        UpdateLivesTimer();
    }

    /// <summary>What he can do about it.</summary>
    protected virtual Element Ways() => Column(
        14, Text(Say("GetLives_RefillLivesLabel"), TextStyle.Lead).With<Label>(label => RefillLivesLabel = label), Watch(),
        Button("green", Say("GetLives_Refill"), 330, 76, "coin", "0").Named("Refill").Answers("Purchase", countedAs: "click_buy")
            .Do(o => (PurchaseButton, CostLabel) = (o, o.AllBelow<Label>(true)[^1])),
        Get<LivesCountViewModel>()!.HasLivesFromFriends ? LettersButton.Layout(240) : Ask());

    /// <summary>Only while there is a friend who hasn't been asked lately.</summary>
    private static Element Ask() => new MFSModelAskForLives().GetFriends().Count == 0 ? Space(0)
        : Button("white", Say("MFS_inbox_AskForLives_title"), 240, 50, "friends")
            .Named("Ask")
            .OnClick(static () => Dialogs.OpenOnce(new ArcadeMFSDialog(new MFSModelAskForLives())));

    protected Element Watch() =>
        Button("blue", Say("GetLives_Watch"), 330, 76, "film")
            .Named("Watch")
            .OnClick(ViewAd)
            .Answers("WatchVideo", countedAs: "click_view_ad")
            .Do(button => WatchToEarnPanel = button);

    protected override void OnDestroyed()
    {
        GameNotifications.LivesChanged -= UpdateLivesTimer;
        GameNotifications.RewardAdsRefreshed -= OfferClip;
    }

    private static void ViewAd() => WatchToEarnOutOfLivesManager.Instance.OrNull()?.TrackStat("video_option_click");

    /// <summary>Without lives it is wanted now, not when its turn comes.</summary>
    private static void LoadClip()
    {
        if (RewardedAdManager.Instance.OrNull() is not { } ads || ads.AdsAvailable(WatchToEarnOutOfLivesManager.AD_PLACEMENT)) return;
        if (WatchToEarnOutOfLivesManager.Instance.OrNull()?.MeetsSurfacingRequirements() != true) return;
        ads.DidNotOfferAd(WatchToEarnOutOfLivesManager.AD_PLACEMENT);
        ads.CacheAdIfNotAvailable();
    }

    /// <summary>As soon as there is one: after one that was left early, the next one takes a moment.</summary>
    private void OfferClip()
    {
        if (WatchToEarnOutOfLivesManager.Instance.OrNull() is not { } offer || offer.Enabled() == WatchToEarnPanel!.IsActive) return;
        WatchToEarnPanel.IsActive = !WatchToEarnPanel.IsActive;
        if (RefillLivesLabel.Exists()) RefillLivesLabel.Object.IsActive = !WatchToEarnPanel.IsActive;
        if (!WatchToEarnPanel.IsActive) return;
        offer.TrackStat("video_option_view", "", offer.GetWatchCountToday().ToString(CultureInfo.InvariantCulture), GameplayStats.GetCurrentLevelName());
        RewardedAdManager.Instance.OrNull()?.DidOfferAd(WatchToEarnOutOfLivesManager.AD_PLACEMENT);
        ClassValue = Kind;
    }

    private Element Heart() => Icon("heart", 64).With<PictureWidget>(_hearts.Add);

    /// <summary>With all lives there is nothing left to ask for.</summary>
    private void UpdateLivesTimer()
    {
        if (gLM.OrNull() is not { } lives || !IsOpen) return;
        for (var i = 0; i < _hearts.Count; i++) _hearts[i].PictureName = i < lives.GetLivesCount() ? "heart" : "heart-empty";
        if (CostLabel.Exists()) CostLabel.Text = lives.GetCostToFillLives().ToString(CultureInfo.InvariantCulture);
        TimerLabel!.Text = Say(lives.AreLivesFull() ? "Lives_Full" : "GetLives_TimerText");
        CountDownLabel!.Text = lives.AreLivesFull() ? "" : LivesWidget.TimeText(lives.GetTimeUntilNextLife());
        if (lives.AreLivesFull()) Dialogs.Close(this);
    }
}

/*
 * Builds a card with the points on offer after a loss and starts the clip when it is pressed.
 * Register stores the template, whose root gets the widget and whose card calls Watch. Watch
 * pushes the ad state, or the offline state without a connection. Once LeaguePointsUpdated is
 * raised, the widget removes itself.
 */
using static Stage.Ui;

/// <summary>Beside the sheet of a lost level: some wind all the same, for a clip.</summary>
[TemplateBook]
public sealed class LeaguesWatchToEarnWidget : EventWidget
{
    public const string Path = "UITemplateFolder/Leagues_WatchToEarn";

    private const float Border = 12;

    public static void Register() => Templates.Add(Path, static root =>
    {
        root.Add<LeaguesWatchToEarnWidget>();
        var offer = QLoc.T2("Dialogs", "+Amount", "n", Leagues_WatchToEarn.GetAwardAmount(false));
        EventCards.Entry(Border, 10,
            Column(6, Icon("kite-wind", 48), Aside.Offer(offer, EventCard.Width - 2 * Border, 56, "film").Named("Watch").OnClick(Watch)))
            .Shape(static box => box.FixedWidth = EventCard.Width).Fill(root);
    });

    private static Leagues_WatchToEarn? Offer => LeaguesEventFeatureManager.Instance.OrNull()?.EventContext.LeaguesWatchToEarn;

    /// <summary>The clip plays in front of whatever is open.</summary>
    public static void Watch()
    {
        // A second press while the clip's state is already on top does nothing.
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not Leagues_WatchToEarnAdState } states) return;
        Offer.OrNull()?.TrackOffer(GameSession.Rack.OrNull() is { WinLose.IsWin: true }, "click");
        // Set before the push, since the ad state's OnExitState clears it on the state it returns
        // to.
        if (states.CurrentState is CheckForWinLossState end) end.SkipPostLevel = true;
        if (Packages.IsOnline) states.PushGameState<Leagues_WatchToEarnAdState>();
        else states.PushGameState<OfflineState>();
    }

    protected override void Show()
    {
        Offer.OrNull()?.TrackOffer(false, "display");
        LeaguesEventFeatureManager.LeaguePointsUpdated += OnWatched;
    }

    protected override void OnDestroyed() => LeaguesEventFeatureManager.LeaguePointsUpdated -= OnWatched;

    private void OnWatched(int points) => Object.Destroy();
}

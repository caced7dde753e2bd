using static Stage.Ui;

/// <summary>Beside the sheet of a lost level: some wind all the same, for a clip.</summary>
[TemplateBook]
public sealed class LeaguesWatchToEarnWidget : EventWidget
{
    public const string Path = "UITemplateFolder/Leagues_WatchToEarn";

    public static void Register() => Templates.Add(Path, static root =>
    {
        root.Add<LeaguesWatchToEarnWidget>();
        EventCards.Entry(10, 12, Column(
                8,
                Icon("kite-wind", 46),
                Text(QLoc.T2("Dialogs", "Leagues_Toaster", "num", Leagues_WatchToEarn.GetAwardAmount(false)), TextStyle.Body.Sized(20)),
                Aside.Offer("", 70, 46, "film").Named("Watch").OnClick(Watch)))
            .Shape(static box => box.FixedWidth = EventCard.Width).Fill(root);
    });

    /// <summary>The clip plays in front of whatever is open.</summary>
    public static void Watch()
    {
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not Leagues_WatchToEarnAdState } states) return;
        if (states.CurrentState is CheckForWinLossState end) end.SkipPostLevel = true;
        if (Packages.IsOnline) states.PushGameState<Leagues_WatchToEarnAdState>();
        else states.PushGameState<OfflineState>();
    }

    protected override void Show() => LeaguesEventFeatureManager.LeaguePointsUpdated += OnWatched;

    protected override void OnDestroyed() => LeaguesEventFeatureManager.LeaguePointsUpdated -= OnWatched;

    private void OnWatched(int points) => Object.Destroy();
}

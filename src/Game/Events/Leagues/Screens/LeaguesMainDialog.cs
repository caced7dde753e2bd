using MarzelMatch.Leagues.State;
using static Stage.Ui;

/// <summary>The kites of a hill: on the left those that fly about as high as the player's, on the right all thirty.</summary>
public sealed class LeaguesMainDialog(LeaguesEventFeatureManager manager) : ModalDialog, IFollows
{
    private const float WidthOfList = 510;
    private const float HeightOfList = 314;

    private LeaguesLeaderboard _board = null!;
    private LeaguesLessons? _lessons;
    private SceneObject _side = null!;
    private SceneObject? _sky;
    private int _shown;
    private Label _timer = null!;
    private Label _gust = null!;

    private LeaguesEventContext Context => manager.EventContext;

    public static LeaguesMainDialog Example => new(LeaguesEventFeatureManager.Example);

    public object? Facts => manager.GetState() is Leagues_ActiveState && !Context.HasWindDropped ? true : null;

    public Element Layout() => Dialog("blue", Say("Leagues_Title"), Halves(
        30,
        Stack().Shape(static box => (box.FixedWidth, box.FixedHeight) = (380, 470)).Do(side => _side = side)
            .Over(.5f, 1, Timer(" ", 34).Add<Panel>(static panel => panel.Depth = 1).With<Label>(label => _timer = label), 0, -2),
        Column(
            8,
            Row(10,
                Icon(Context.CurrentTierData?.tierIcon ?? "", 56),
                Text(Say(Context.CurrentTierData?.tierNameLocKey ?? ""), TextStyle.Headline.Sized(28)).With<Label>(static hill => hill.MaxLines = 1),
                Space(4),
                Dots(LeaguesEventContext.AllTierData.Count(), Context.Tier))
                .AsButton().Named("Hills").OnClick(() => Dialogs.OpenOnce(new LeaguesHelpDialog(manager))),
            LeaguesLeaderboard.Layout(WidthOfList, HeightOfList, board => _board = board),
            Row(16, Button("green", NextLevel.PlayText, 230, 70).Named("Play").OnEnter().Answers("Play"),
                Press("round-white", Icon("kite-gust-2", 44), 58).Named("Gusts").OnClick(() => Dialogs.OpenOnce(new LeaguesGustsDialog(manager)))
                    .Over(.5f, 1, Chip("blue", " ", "", 22).With<Label>(label => _gust = label)))).Sized(WidthOfList, 470)), 1010)
        .CanClose()
        .WithHelp(() => Dialogs.OpenOnce(new LeaguesPointsInfoDialog(manager)));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Track("view");
        Context.UpdateScore(true);
        Fill();
        Refresh();
    }

    public override void OnClose()
    {
        base.OnClose();
        if (Result == "Play") Track("click_letsgo");
        Track("click_close");
        _lessons?.Understand();
        if (Result == "Play"
            && NextLevel.IsNear
            && JXGameStateManager.Instance.OrNull()?.IsTypeInStack<LevelNodesBarState>() == false
            && manager.DoesPlayButtonLeadToLevel())
            NextLevel.Go();
    }

    protected override void OnFirstRun()
    {
        JXEngineNotifications.PeriodicUpdate1sec += Refresh;
        GameNotifications.OnLeaguesLeaderboardRankChanged += OnBoardChanged;
        _lessons = new(manager, _board);
        StartRoutine(_lessons.Tell(_side));
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= Refresh;
        GameNotifications.OnLeaguesLeaderboardRankChanged -= OnBoardChanged;
    }

    private void Track(string what) => StatManager.TrackCount(
        "leagues", "main_ui", what, $"{Context.Score}", $"{Context.Rank}", manager.LeaderboardHelper.LeaderbaordTierString, Context.CurrentActiveBoosterId, 1);

    private void Fill()
    {
        var members = manager.LeaderboardHelper.Leaderboard?.Members;
        _shown = members?.Count ?? 0;
        _sky.OrNull()?.Destroy();
        _sky = KiteSky.Neighbours(members, Context.LastSeenRank).Build(_side);
        _board.Init(manager, members);
    }

    /// <summary>At the beginning of a week the others come a moment later.</summary>
    private void OnBoardChanged()
    {
        if (manager.LeaderboardHelper.Leaderboard?.Members is { } members && members.Count > _shown) Fill();
    }

    private void Refresh()
    {
        _timer.Text = JXTime.SecondsAsFormattedString(Math.Max(0, Context.SecondsToGather), 2);
        var blowing = Context.CurrentActiveBoosterObj;
        _gust.Object.Parent!.IsActive = blowing != null;
        if (blowing != null) _gust.Text = Say("Leagues_Times", "num", blowing.Multiplier);
    }
}

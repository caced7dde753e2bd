using static Stage.Ui;

/// <summary>
/// A small sheet beside that of a level: who has played here, and who is the next to pass, or was just passed. Where there is no room for it, a button at
/// the sheet's edge brings it, and a click anywhere else takes it away.
/// </summary>
public class LeaderboardController : Component
{
    /// <summary>What it takes there.</summary>
    public const float Room = Width + Gap;

    private const float Width = LeaderboardBar.Width + 44;
    private const float Gap = 12;

    /// <summary>Beside the goals, where neither a helper nor a corner needs the edge.</summary>
    private const float HandlePlace = -84;

    /// <summary>Cards at the other side may leave no room beyond the edge.</summary>
    private const float HandleInside = 20;

    private const float Overhang = 16;
    private const string CircleOfferedOn = "CircleOfferedOn";

    private static int Today => (int)(JXTime.CurrentUnix() / JXTime.SECONDS_IN_A_DAY);

    private SceneObject _panel = null!;
    private Aside _aside = null!;
    private Label _title = null!;
    private Label _note = null!;
    private LeaderboardBar _bar = null!;
    private SceneObject _below = null!;
    private SceneObject _explain = null!;
    private SceneObject _wait = null!;
    private SceneObject _join = null!;
    private SceneObject _handle = null!;
    private SceneObject _risen = null!;
    private (string Kingdom, string Phylum, string Level)? _toCount;
    private bool _isAfterwards;
    private bool _offersCircle;

    /// <summary>It lies over the sheet.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>At the right edge of a sheet that stands by itself in its parent.</summary>
    public static Element AddTo(Element sheet) => sheet.Over(1, .5f,
        new Element("Ranking", static box => (box.Flow, box.FixedWidth, box.Pivot) = (BoxFlow.Stack, Width, Pivot.Left),
            Frame("panel-medium", 22, 20, Column(
                8,
                Text("", TextStyle.Lead).Named("Title").AsWritten(),
                new Element("Bar", static box => (box.Flow, box.FixedWidth) = (BoxFlow.Column, LeaderboardBar.Width)).Add<LeaderboardBar>(),
                Below(), Join(), NeighborBoostBar.Layout(LeaderboardBar.Width))).Named("Panel").Add<HitArea>()
                .Add<Panel>(static panel => panel.Depth = 10).Add<Aside>())
            .Over(0, .5f, Press("round-white", Icon("friends", 32), 50).Named("ShowRanking")
                .Over(.86f, .14f, Icon("round-green", 26).Named("Risen").Over(.5f, .46f, Mark("arrow-up", 15, TextStyle.Cream))),
                -Gap - HandleInside, HandlePlace)
            .Add<LeaderboardController>(static ranking =>
                {
                    ranking._panel = ranking.Object.Child("Panel")!;
                    ranking._aside = ranking._panel.Get<Aside>()!;
                    ranking._bar = ranking._panel.GetBelow<LeaderboardBar>(true)!;
                    (ranking._title, ranking._note) = (ranking._panel.Find("Title")!.Get<Label>()!, ranking._panel.Find("Note")!.Get<Label>()!);
                    (ranking._below, ranking._explain, ranking._wait) =
                        (ranking._panel.Find("Below")!, ranking._panel.Find("Explain")!, ranking._panel.Find("Wait")!);
                    ranking._join = ranking._panel.Find("Circle")!;
                    ranking._join.GetBelow<Button>(true)!.Clicked += ranking.Connect;
                    ranking._panel.IsActive = false;
                    ranking._handle = ranking.Object.Child("ShowRanking")!;
                    ranking._risen = ranking._handle.Find("Risen")!;
                    ranking._handle.Get<Button>()!.Clicked += () => ranking.Open(true);
                    ranking.Object.IsActive = ranking._handle.IsActive = ranking._risen.IsActive = false;
                    ranking._bar.Populated += ranking.OnPopulated; // a sheet is filled before it comes in
                }), Gap);

    /// <summary>It knows the player's score, which may still be counted before his eyes.</summary>
    public float ComesAt { set => _aside.ComesAt = value; }

    /// <param name="isAfterwards">It has just been won.</param>
    /// <param name="sheet">As it is counted.</param>
    public void SetLevel(RackDef? level, bool isAfterwards, string sheet = "pre_level_dialog")
    {
        _isAfterwards = isAfterwards;
        var isLent = _panel.GetBelow<NeighborBoostBar>(true)!.Populate(isAfterwards ? null : level);
        _bar.Object.IsActive = _below.IsActive = true;
        _below.Find("Beside")!.IsActive = !isAfterwards; // then there is something else to read
        if (LeaderboardManager.Instance.OrNull() is not { } boards || level is not { Kind: { KeepsHighScore: true, ShowsScore: true } })
        {
            _bar.Object.IsActive = _below.IsActive = _join.IsActive = false;
            (_title.Text, _title.Style) = (QLoc.T("Dialogs", "NeighborBoost_Title"), TextStyle.Lead);
            Object.IsActive = isLent; // friends lend something also where nobody counts
            return;
        }

        boards.CachedRackDef = level;
        boards.OnFriendsDataUpdated(false);
        _toCount =
            isAfterwards ? ("post_level_win_dialog", "view_score_leaderboard", level.LevelName) : (sheet, "view_score_leaderboard", level.LevelName);
        _bar.StatsKingdom = _toCount.Value.Kingdom;
        _bar.HasRisen = isAfterwards && boards.JustPassed.Count + boards.RivalsJustPassed.Count > 0;
        _bar.SetLevel(level.LevelName);
    }

    /// <param name="isBeside">There is room for it; else it can be brought.</param>
    public void Stand(bool isBeside)
    {
        if (isBeside) Open(false);
        _aside.IsMeant = IsOpen || _risen.IsActive;
        (_panel.IsActive, _handle.IsActive) = (isBeside || IsOpen, !isBeside && !IsOpen);
    }

    protected override void OnLateFrame()
    {
        (_wait.IsActive, _explain.IsActive) = (_bar.IsWaiting, !_bar.IsWaiting);
        if (_offersCircle || !_join.IsActiveInScene) return; // where there is no room, nobody has seen it yet
        _offersCircle = true;
        Preferences.Set(CircleOfferedOn, Today);
    }

    /// <summary>Nobody else has played here, or the sheet goes.</summary>
    protected override void OnDisabled() => Open(false);

    /// <summary>Who comes next, and what these numbers are; while those of friends are still coming, that is seen there.</summary>
    private static Element Below() => Row(
        8, Text("", TextStyle.Note).Named("Note").AsWritten().Growing(),
        Stack(HelpButton.Layout("help-points", 38), DialogWords.Spinner(28).Named("Wait").Do(static wait => wait.IsActive = false))
            .Sized(38, 38)
            .Named("Beside"))
        .Sized(LeaderboardBar.Width).Named("Below");

    /// <summary>Who isn't in the circle sees only neighbours here. At home, the way in stands below them, and what there is for joining.</summary>
    private static Element Join() => Row(
        10,
        Button("white", SocialManager.ConnectText, 0, 48, "friends").Named("Join"),
        SocialManager.IsEligibleForFBIncentive
            ? Chip("gold", QLoc.T2("Dialogs", "FacebookConnect_Reward_Amount", "amount", SocialManager.FacebookIncentiveAmount), "coin")
            : Space(0)).Named("Circle");

    private void Connect()
    {
        StatManager.TrackCount("dialog", "pre_level_dialog", "click_fb_connect", "", "", LeaderboardManager.Instance.OrNull()?.CachedRackDef?.LevelName, 1);
        FBConnectDialog.Offer();
    }

    private void OnPopulated(List<LeaderboardPosition> positions)
    {
        Object.IsActive = positions.Exists(static position => !position.Owner);
        _join.IsActive = Object.IsActive && !GameSession.Rack.Exists() && SocialManager.CanBeJoined && IsOfferedNow();
        var own = positions.FindIndex(static position => position.Owner);
        var next = own == 0 ? null : own > 0 ? positions[own - 1] : positions.LastOrDefault();
        var boards = LeaderboardManager.Instance!;
        var passed = _isAfterwards ? boards.JustPassed.Concat(boards.RivalsJustPassed).MaxBy(static position => position.Score) : null;
        _title.Text = passed != null ? QLoc.T2("Dialogs", "Ranking_JustPassed", "name", passed.Name) : QLoc.T("Dialogs", "Ranking_Before");
        _risen.IsActive = passed != null;
        _title.Style = passed != null ? TextStyle.Headline.Sized(24) : TextStyle.Lead;
        _note.Text = passed is { NPC: true } && (next != null || Speaks(boards.CachedRackDef)) ? LeaderboardManager.WordsOf(passed)
            : next != null ? QLoc.T2("Dialogs", "Ranking_NextToPass", "name", next.Name)
            : QLoc.T("Dialogs", "Ranking_First");
        if (_toCount is not { } count) return;
        _toCount = null;
        StatManager.TrackCount("dialog", count.Kingdom, count.Phylum,
            $"{positions.Count}",
            positions.Exists(static position => position is { Owner: false, NPC: false }) ? "1" : "0",
            count.Level, own + 1);
    }

    /// <summary>Who doesn't want into the circle isn't asked beside each level.</summary>
    private bool IsOfferedNow() => _offersCircle || Preferences.GetInt(CircleOfferedOn) != Today;

    /// <summary>Who is passed again and again has a joke that one doesn't want to read each time.</summary>
    private static bool Speaks(RackDef? level) => level?.Level is not { levelNum: var number } || number % 4 == 1;

    private void Open(bool isOpen)
    {
        if (IsOpen == isOpen) return;
        IsOpen = isOpen;
        GenericTouchListener.Instance.OnClick -= OnClickAnywhere;
        if (isOpen) GenericTouchListener.Instance.OnClick += OnClickAnywhere;
        if (Object.Get<Box>() is not { } box) return; // the sheet has gone, and its box before this
        (box.Over, box.Pivot) = isOpen ? (new(1, .5f, Overhang), Pivot.Right) : (new BoxCorner(1, .5f, Gap), Pivot.Left);
        box.Change();
        if (isOpen) _bar.Populate(); // the list begins where the player stands
    }

    private void OnClickAnywhere(SceneObject clicked)
    {
        if (clicked.GetAbove<LeaderboardController>() != this) Open(false);
    }
}

using static Stage.Ui;

/// <summary>Today's paper. At the left is the puzzle; at the right who was best yesterday, and after the first try who is today.</summary>
/// <param name="source">What has led him here, for the counts.</param>
public sealed class DailyLevelMainDialogViewModel(DailyLevelManager paper, string source = "") : ModalDialog, IHidesHud, IFollows
{
    private const float Width = 1040, Height = 570;
    private const float Left = 265, Right = 778;
    private const float ColumnWidth = 440;

    /// <summary>In a narrow window it is a single page, with the puzzle's words beside it and the names below.</summary>
    private const float PageWidth = 620, PageHeight = 740, BesidePuzzle = 458, WordsWidth = 276;

    private static readonly Vector2 _names = new(PageWidth / 2 - Right, 194);
    private const float UntilRead = .7f;

    private readonly bool _celebrateRankUp = paper.RankedUp;
    private Label _time = null!;
    private Label? _rest;
    private bool _plays;

    public static DailyLevelMainDialogViewModel Example => new(DailyLevelManager.Instance.OrNull() ?? new());

    /// <summary>The next paper comes, the publisher tells who is in it, or another try costs less.</summary>
    public object Facts =>
        (paper.LeaderboardHelper.Board?.StartTimestamp, HasPlayed, Price, string.Join(' ', Names.Select(static member => $"{member.PlayerId} {member.Score}")));

    private bool HasPlayed => paper.Context.Score > 0;

    private int Price => paper.Context is { IsInCooldown: true, ReplayCost: > 0 and var cost } ? cost : 0;

    private IReadOnlyList<BaseLeaderboardMember> Yesterday => HasPlayed ? [] : paper.LeaderboardHelper.Yesterday;

    private IReadOnlyList<BaseLeaderboardMember> Names =>
        Yesterday is { Count: > 0 } yesterday ? yesterday : paper.LeaderboardHelper.Leaderboard?.Members ?? [];

    private static TextStyle Printed => PaperNames.Printed;

    public Element Layout()
    {
        _rest = null;
        var sheet = new Element("Sheet").Turning(static (box, isUpright) =>
            (box.FixedWidth, box.FixedHeight) = isUpright ? (PageWidth, PageHeight) : (Width, Height))
            .Add<KeepsShape>(static sheet => sheet.Shape = new(Width + 44, new(PageWidth + 44, PageHeight + 44))).Add<HitArea>()
            .Over(.5f, .5f, Icon("paper-open").Turning(static (box, isUpright) =>
            {
                box.Object.Get<PictureWidget>()!.PictureName = isUpright ? "paper-page" : "paper-open";
                box.FixedHeight = isUpright ? PageHeight : Height;
            }));
        PutBoth(Width / 2, 78, PageWidth / 2, 64, Text(Say("DailyLevel_Title"), Headline(54)), 700, 400, 70);
        PutBoth(Left, 172, BesidePuzzle, 148,
            Text(Say("DailyLevel_Title-a"), Headline(30)).With<Label>(static title => title.MaxLines = 1),
            ColumnWidth, WordsWidth, 40);
        var puzzle = Icon("paper-puzzle", 186);
        if (ProtoArcadeLevel.GetOpponent(paper.GetLevel()?.GetOrDecompressScript()) is { } opponent)
            puzzle.Over(.13f, .8f, Icon("rival-marzel", 88)).Over(.87f, .2f, Icon("rival-" + opponent, 88));
        if (HasPlayed) puzzle.Over(.78f, .74f, Icon("paper-solved", 110));
        sheet.Over(new(0, 0, Left, 292), new(0, 0, 172, 226), puzzle);
        PutBoth(Left, 422, BesidePuzzle, 204, HasPlayed ? Text(" ", Printed).With<Label>(label => _rest = label) : Text(Say("DailyLevel_Body"), Printed),
            ColumnWidth, WordsWidth, 56);
        PutBoth(Left, 490, BesidePuzzle, 282, PlayButton(), ColumnWidth, WordsWidth, 76);
        PutNames();
        Put(610, 492, Icon("paper-rooster", 74));
        Put(828, 494, Line(" ", Printed.Sized(18)).With<Label>(label => _time = label).Sized(350, 30));
        return sheet.CanClose().WithHelp(static () => Dialogs.OpenOnce(new DailyLevelInfoDialog())).Do(_ => ShowTimes());

        void Put(float x, float y, Element thing) => sheet.Over(new(0, 0, x, y), new(0, 0, x + _names.X, y + _names.Y), thing);

        void PutBoth(float x, float y, float uprightX, float uprightY, Element words, float width, float uprightWidth, float height) => sheet.Over(
            new(0, 0, x, y), new(0, 0, uprightX, uprightY),
            words.Sized(width, height).Turning((box, isUpright) => box.FixedWidth = isUpright ? uprightWidth : width));

        void PutNames()
        {
            var names = Names;
            Put(Right, 172, Text(Say(Yesterday.Count > 0 ? "DailyLevel_Best" : "DailyLevel_Now"), Headline(30)).Sized(ColumnWidth, 40));
            if (names.Count == 0)
            {
                Put(Right, 420, Prizes());
                return;
            }

            Put(646, 278, PaperNames.Photo(names[0], 142));
            Put(646, 362,
                Text($"{names[0].NameInList}, {LocaleFormatter.formatNumber(names[0].Score)}", Printed.Sized(17))
                    .AsWritten()
                    .With<Label>(static name => name.MaxLines = 1)
                    .Sized(150, 24));
            Put(872, 274, Column(4, [.. names.Skip(1).Take(3).Select(static member => PaperNames.Line(member, 258))]));
            Put(Right, 420, paper.LeaderboardHelper.Leaderboard?.PlayerMember is { Score: > 0 } own ? Own(own) : Prizes());
            Put(984, 172, Press("round-white", Icon("friends", 28), 44).Named("Everybody").OnClick(() => Dialogs.OpenOnce(new DailyLevelNamesDialog(names))));
        }
    }

    public override void OnClose()
    {
        base.OnClose();
        if (!_plays) Track("click_close");
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.PeriodicUpdate1sec += ShowTimes;
        Track("view");
        if (_celebrateRankUp && Object.Find("Own") is { } own) CallLater(UntilRead, () => Celebrate(own));
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= ShowTimes;
        base.OnDestroyed();
    }

    private static void Celebrate(SceneObject own)
    {
        own.Punch(.12f, .6f);
        RewardSparks.Burst(own);
        JXEngineNotifications.RaiseAudio("KiteClimbs");
    }

    private static TextStyle Headline(float size) => TextStyle.Headline.Sized(size) with { Color = Printed.Color };

    private static Element Own(BaseLeaderboardMember own) => Frame("row-own", 18, 6,
        Row(12, PaperNames.Place(own.Rank + 1, 38), MemberFace.Layout(own, 40), Line(own.NameInList, Printed),
            Text(LocaleFormatter.formatNumber(own.Score), TextStyle.Figure), RewardCards.Row(DailyLevelManager.GetPotentialRewards(own.Rank + 1), 34, 8)))
        .Named("Own")
        .Sized(ColumnWidth, 62);

    /// <summary>What there is for the first places.</summary>
    private static Element Prizes()
    {
        var first = 1;
        return Row(10, [.. DailyLevelManager.AllRewards.Take(4).Select(row =>
        {
            var places = first == row.rankThreshold ? $"{first}" : $"{first}–{row.rankThreshold}";
            first = row.rankThreshold + 1;
            return Frame("row", 12, 5, Row(8, Text(places, TextStyle.Note), RewardCards.Row(DailyLevelManager.RewardsOf(row), 30, 6)));
        })]).Named("Prizes");
    }

    private Element PlayButton()
    {
        var price = Price > 0 ? LocaleFormatter.formatNumber(Price) : "";
        var play = Button("green", Say(HasPlayed ? "DailyLevel_Again" : "DailyLevel_Solve"), 240, 68, price == "" ? "" : "coin", price)
            .Named("Play")
            .OnClick(Play);
        return price == "" ? play.OnEnter() : play; // whoever keeps pressing Enter after a level doesn't pay for another try
    }

    private void ShowTimes()
    {
        if (!_time.Exists()) return;
        var left = paper.IsPrinting ? 0 : paper.LeaderboardHelper.Board!.TimeRemaining;
        var rest = paper.Context.CooldownSecondsLeft;
        _time.Text = paper.IsPrinting ? Say("DailyLevel_Printing") : Say("DailyLevel_Next", "time", Duration(left));
        // Else the next paper comes first.
        if (_rest.Exists()) _rest.Text = rest <= 0 ? Say("DailyLevel_Story") : rest < left ? Say("DailyLevel_FreeIn", "time", Duration(rest)) : "";

        static string Duration(long seconds) => LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(seconds);
    }

    private void Play()
    {
        if (paper.IsPrinting) return;
        _plays = true;
        Track(HasPlayed ? "click_replay" : "click_play");
        Dialogs.Close(this);
        paper.FetchAndPlay();
    }

    /// <summary>Who has a score looks at the names, and at how long the next try costs something.</summary>
    private void Track(string what)
    {
        var (kingdom, classValue, family) = !HasPlayed ? ("dailylevel_start", source, "")
            : ("dailylevel_leaderboard",
                what == "view" ? $"{paper.Context.Score}" : FormattableString.Invariant($"{paper.Context.CooldownSecondsLeft / 60f:G7}"),
                $"{paper.LeaderboardHelper.PlayerRank}");
        StatManager.TrackCount("dialog", kingdom, what, classValue, family, $"{paper.Context.NumAttempts}", 1);
    }
}

/*
 * Shows the race as two boats, a cup, a bar of shares and the way to the next buoy. Layout creates
 * the parts and keeps them in fields, so it has to run before Setup, which first shows the scores
 * he saw last. A second later ShowNews moves everything to the current scores and hands out what
 * the buoys bring. Later score notifications go through Update and Show as well. A paid clip
 * closes the dialog and queues it again, with _comesAgain telling OnClose to leave the rewards to
 * the next one.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>The course: his boat, the other one, and the cup, which goes to whoever is ahead. What has happened since he looked last, he sees happen.</summary>
public sealed class ZuzuvevedezUrizivMainDialogViewModel : ModalDialog, IHidesHud, IFollows
{
    private const float NameWidth = 200, BesideBar = 200;
    /// <summary>
    /// With Course this gives the places of the boats: level at 240 + 620 * .5 = 550, and at the
    /// widest lead 798 for the first and 302 for the other.
    /// </summary>
    private const float Start = 240;
    private const float Course = 620;
    private const float FarShore = 402;
    private const float NearShore = 500;
    private const float RowSeconds = 1.6f;
    private const int StrokesThatFly = 5;

    private readonly ZuzuvevedezUrizivFeatureManager? _contest = ZuzuvevedezUrizivFeatureManager.Instance;
    private SceneObject _own = null!;
    private SceneObject _other = null!;
    private SceneObject _cup = null!;
    private ProgressBar _share = null!;
    private Label _ahead = null!;
    private Label _ownScore = null!;
    private Label _otherScore = null!;
    /// <summary>
    /// Stays null when there is no contest, since Buoy then draws nothing; whoever uses it must
    /// check.
    /// </summary>
    private ProgressBar? _toBuoy;
    /// <summary>
    /// The scores last asked for, while _counted holds the numbers on the screen at this moment.
    /// They differ while a count is running.
    /// </summary>
    private (int Own, int Other) _shown;
    private (int Own, int Other) _counted;
    private Routine? _counting;
    private bool _plays;
    private bool _comesAgain;

    private TeamEnum Team => _contest.OrNull()?.Context.TeamColor ?? TeamEnum.Red;

    /// <summary>
    /// Without a contest Team is Red, so this is Blue and the two still differ.
    /// </summary>
    private TeamEnum Other => Team == TeamEnum.Blue ? TeamEnum.Red : TeamEnum.Blue;

    /// <summary>When the boats are in, there is nothing left to row for; how it has ended comes by itself.</summary>
    public object? Facts => _contest.OrNull() is { SecondsLeft: 0 } ? null : Team;

    public Element Layout() => Dialog("teal", Say("CC_Title"), Column(10, Space(0, 16),
            // A narrow sheet shows the boats larger, from the start to the finish.
            WideSheet.View(new(900, 250), new(620, 400), (width, height) => ContestBoat.Course(width, height, BuildCourse, .68f))
                .Over(.5f, 1, Timer("", 34).Named("Left").Add<Panel>(AdventureTimer.Lift), 0, -2),
            Space(0, 6),
            Row(0, Name(Team),
                // Between the names of a narrow sheet there is room for it in two lines.
                Text("", TextStyle.Lead).With<Label>(label => _ahead = label).Sized(0).Turning(static (box, _) =>
                    (box.FixedWidth, box.FixedHeight) = (WideSheet.Width - 2 * NameWidth, WideSheet.IsNarrow ? 60 : 30)),
                Name(Other)),
            Row(12, Icon("boat-pennant-" + ContestBoat.ColourOf(Team), 46), Sides(), Icon("boat-pennant-" + ContestBoat.ColourOf(Other), 46)),
            Halves(
                20, Row(20, Buoy(), AtStake()),
                _contest.OrNull()?.MainDialogWatchToEarn.OrNull()?.ButtonFor(OnClipPaid) is { } clip ? Row(20, clip, Play()) : Play())), 1010)
        .CanClose()
        .WithHelp(OnInfoButton)
        .Over(0, 0, Press("round-white", Icon("friends", 30), 50).Named("Crew").OnClick(OnLeaderboardButton), 72, 12);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (_contest.OrNull() is { Context: var own } contest)
        {
            // FindLast takes the last buoy at or below his points, which is the furthest one only
            // while Milestones are sorted upwards.
            StatManager.TrackCount(
                "dialog", "choc_champ_content", "view", $"{own.MyTeamScore}",
                $"{own.OpponentTeamScore}_{contest.OpponentTeamRbScore}",
                $"{contest.Board?.PlayerMember?.Rank + 1}_{own.Points}",
                Array.FindLast(ZuzuvevedezUrizivFeatureManager.Milestones, buoy => buoy.targetPoints <= own.Points)?.milestoneID,
                contest.CurrentLevel?.levelNum ?? -1);
        }

        Object.Add<ChangeMusicZoneID>(static music => music.MusicZoneID = "hill");
        // Zero seconds puts everything in place without moving, so the later Update has a starting
        // point to row from.
        Show(_contest.OrNull()?.Context.LastSeenScores ?? default, 0);
        // Subscribed before the refresh below, so that no answer to it is missed. OnDestroyed has
        // to take it off again, or the event would go on calling a dialog that is gone.
        GameNotifications.OnZuzuvevedezUrizivTeamScoresUpdated += Update;
        CallEvery(0, 1, ShowTime);
        // The timer is laid out with an empty text, so it is filled right away.
        ShowTime();
        StartRoutine(ShowNews());
        _contest.OrNull()?.RefreshBothTeamScore();
    }

    protected override void OnDestroyed()
    {
        GameNotifications.OnZuzuvevedezUrizivTeamScoresUpdated -= Update;
        base.OnDestroyed();
    }

    private void BuildCourse(SceneObject course)
    {
        EventView.Thing(course, "boat-finish", 1150, 372, 120);
        EventView.Thing(course, "boat-buoy-" + ContestBoat.ColourOf(Other), 860, 396, 36);
        // The boat on the far shore is drawn smaller, 96 against 128. Its y of 402 gives crew
        // depth 8 and wave depth 9, the near one at 500 gives 10 and 11, and the cup's 13 and 14
        // lie above both.
        _other = ContestBoat.Put(course, Other, Start, FarShore, 96);
        _own = ContestBoat.Put(course, Team, Start, NearShore, 128);
        _cup = course.AddChild("Cup", static cup =>
        {
            cup.LocalPosition = EventView.At(Start, NearShore);
            cup.AddChild("Raft").Add<PictureWidget>(static raft => (raft.PictureName, raft.Width, raft.Height, raft.Depth) = ("boat-raft", 108, 24, 13));
            cup.AddChild("Trophy", static trophy => trophy.LocalPosition = new(0, 44, 0))
                .Add<PictureWidget>(static trophy => (trophy.PictureName, trophy.Width, trophy.Height, trophy.Depth) = ("boat-cup", 76, 79, 14));
        });
    }

    /// <summary>Whoever has rowed more pushes the other back.</summary>
    private Element Sides() => Strokes().Over(0, .5f, Text("", TextStyle.Plate.Sized(19)).With<Label>(label => _ownScore = label).Sized(90, 26), 50, -1)
        .Over(1, .5f, Text("", TextStyle.Plate.Sized(19)).With<Label>(label => _otherScore = label).Sized(90, 26), -50, -1);

    private Element Play() => Button("green", Say("CC_Play"), 220, 70).Named("Play").OnEnter().OnClick(OnPlayButton);

    /// <summary>
    /// The bar is filled in his colour on a back in the other's, so what is left unfilled reads as
    /// the other boat's share.
    /// </summary>
    private Element Strokes() => Bar(ContestBoat.ColourOf(Team), .5f, 0, 32).Wide(static () => WideSheet.Width - BesideBar)
        .With<ProgressBar>(bar => _share = bar)
        .With<PictureWidget>(back => back.PictureName = "fill-" + ContestBoat.ColourOf(Other));

    private static Element Name(TeamEnum team) =>
        Text(ZuzuvevedezUrizivFeatureManager.GetTeamNameLocalized(team), TextStyle.Figure.Sized(20)).Sized(NameWidth, 30);

    private Element AtStake() => Frame("row-own", 18, 10,
        Row(14, Icon("boat-stroke", 44), Text(Say("CC_AtStake", "num", _contest.OrNull()?.GetPointsForCurrentLevelAndNextAttempt() ?? 0)).Sized(270, 50)));

    /// <summary>What his own strokes bring next. Behind the last one they are only counted.</summary>
    private Element Buoy()
    {
        if (_contest.OrNull() is not { } contest) return Space(0);
        // Strokes are counted from the last buoy passed: with 160 points, a buoy at 100 and the
        // next at 250, the text is 60 / 150. The bar starts at its earlier value, and FillToBuoy
        // moves it on.
        var (next, passed) = (contest.GetNextMilestoneData(), contest.LastBuoy);
        return Column(2,
            next == null ? Icon("boat-stroke", 44) : GiftTip.Layout(Icon("gift", 44).Named("Gift"), next.rewardItems),
            Bar("gold", contest.PrevProgressSliderValue, 96, 16).With<ProgressBar>(bar => _toBuoy = bar),
            Text(
                next == null
                    ? LocaleFormatter.formatNumber(contest.Context.Points)
                    : $"{LocaleFormatter.formatNumber(contest.Context.Points - passed)} / {LocaleFormatter.formatNumber(next.targetPoints - passed)}",
                TextStyle.Note.Sized(16)).Named("OwnStrokes"));
    }

    private IEnumerator ShowNews()
    {
        yield return Wait.Seconds(1);
        Update();
        // Not waited for, so the bar fills while the boats row and the rewards are handed over.
        StartRoutine(FillToBuoy());
        if (_contest.OrNull() is { } contest)
            yield return RewardFlights.Hand(Object, () => [.. RewardCards.Together(contest.GrantRewardsForMilestones())]);
    }

    /// <summary>What the clip has brought flies to his strokes. Perhaps he has come past a buoy, so the course is shown anew.</summary>
    private IEnumerator BringStrokes()
    {
        // The flight needs both the clip's button and the bar. Without one of them the dialog
        // still closes and comes again.
        if (Object.Find("Watch") is { } from && _toBuoy.Exists())
        {
            var sky = Object.AddChild("Flights").Add<Panel>(static panel => panel.Depth = 20).Object;
            yield return JXDoober.SpawnDoobers(
                RewardFlight.Create(sky, from, _toBuoy.Object, PostLevelWinRewardCellViewModel.Reward.HardCurrency, StrokesThatFly),
                RewardFlight.Pickup("boat-stroke"));
        }

        GameNotifications.RaiseZuzuvevedezUrizivW2EFinished();
        // Must be set before Close, because OnClose reads it to skip the granting.
        _comesAgain = true;
        Dialogs.Close(this);
        _contest.OrNull()?.QueueMainDialog();
    }

    private void OnClipPaid()
    {
        // The dialog may have been closed while the clip ran. The strokes are granted by then, so
        // just the flight is left out.
        if (this.Exists()) StartRoutine(BringStrokes());
    }

    private void Update()
    {
        if (_contest.OrNull() is not { } contest) return;
        var now = (contest.Context.MyTeamScore, contest.OpponentTeamRbScore);
        // Each comparison is worked out before the two are set against each other, so the trophy
        // sounds when the lead changes hands. From 120:100 to 130:140 it does, to 130:110 the oars
        // are heard. A tie counts as not being ahead.
        if (now != _shown) JXEngineNotifications.RaiseAudio(now.Item1 > now.Item2 != _shown.Own > _shown.Other ? "Trophy-In" : "OarsPulled");
        // Stored at once, so the next opening starts from these scores even if he closes the
        // dialog while the boats still row.
        contest.Context.LastSeenScores = now;
        Show(now, RowSeconds);
    }

    private void Show((int Own, int Other) scores, float seconds)
    {
        // A count that is still running is stopped, or two would write the same labels. The new
        // one starts from _counted, so the numbers don't jump.
        _counting?.Stop();
        if (seconds > 0) _counting = StartRoutine(Count(_counted, scores, seconds));
        else ShowStrokes(scores);
        _shown = scores;
        var share = ShareOf(scores);
        _ahead.Text = scores.Own == scores.Other
            ? Say("CC_Even")
            : Say(scores.Own > scores.Other ? "CC_Ahead" : "CC_Behind", "num", LocaleFormatter.formatNumber(Math.Abs(scores.Own - scores.Other)));
        // At 55:45 the share is .55 and the lead .2, which puts his boat near 600 and the other
        // near 500. From a share of .75 or .25 on, the lead stays at its limit.
        var lead = Math.Clamp((share - .5f) * 4, -1, 1); // a tenth more is seen well
        Glide(_own, Start + Course * (.5f + lead * .4f), NearShore, seconds);
        Glide(_other, Start + Course * (.5f - lead * .4f), FarShore, seconds);
        // At a tie the cup lies before his own boat, but its picture shows no team's colour.
        var isOwn = scores.Own >= scores.Other;
        Glide(_cup, Start + Course * (.5f + Math.Abs(lead) * .4f) + (isOwn ? 240 : 190), isOwn ? NearShore : FarShore, seconds);
        _cup.Child("Trophy")!.Get<PictureWidget>()!.PictureName =
            scores.Own == scores.Other ? "boat-cup" : "boat-cup-" + ContestBoat.ColourOf(isOwn ? Team : Other);
    }

    /// <summary>Both numbers count up while the boats row, and the bar goes with them.</summary>
    private IEnumerator Count((int Own, int Other) before, (int Own, int Other) now, float seconds)
    {
        for (var elapsed = 0f; elapsed < seconds; elapsed += StageClock.Delta)
        {
            ShowStrokes((Between(before.Own, now.Own, elapsed / seconds), Between(before.Other, now.Other, elapsed / seconds)));
            yield return null;
        }

        // The loop ends before the share reaches 1 and Between cuts off fractions, so the exact
        // scores are set here.
        ShowStrokes(now);

        // From 100 to 110 at a share of .55 this gives 105.
        static int Between(int from, int to, float share) => from + (int)((to - from) * share);
    }

    private void ShowStrokes((int Own, int Other) scores)
    {
        // Kept with every step, so that a count which is cut short can be carried on from here.
        _counted = scores;
        _share.Value = ShareOf(scores);
        (_ownScore.Text, _otherScore.Text) = (LocaleFormatter.formatNumber(scores.Own), LocaleFormatter.formatNumber(scores.Other));
    }

    /// <summary>
    /// 0:0 counts as half each and so avoids dividing by zero. The cast keeps the fraction: 30:10
    /// gives .75.
    /// </summary>
    private static float ShareOf((int Own, int Other) scores) => scores == default ? .5f : scores.Own / ((float)scores.Own + scores.Other);

    /// <summary>His last strokes bring him nearer to the next buoy, and he sees that once.</summary>
    private IEnumerator FillToBuoy()
    {
        if (_contest.OrNull() is not { } contest || !_toBuoy.Exists()) yield break;
        // The start is read off the bar itself, which Buoy has set to the earlier progress.
        var (before, now) = (_toBuoy.Value, contest.GetMilestonesProgressBarValue());
        // Done before the bar moves, so closing the dialog halfway doesn't leave the old points
        // behind.
        contest.Context.PointsPrev = contest.Context.Points;
        for (var elapsed = 0f; elapsed < RowSeconds; elapsed += StageClock.Delta)
        {
            _toBuoy.Value = before + (now - before) * elapsed / RowSeconds;
            yield return null;
        }

        // The last step of the loop falls short of the end, so the final value is set outright.
        _toBuoy.Value = now;
    }

    private static void Glide(SceneObject thing, float x, float y, float seconds)
    {
        if (seconds > 0) thing.MoveTo(EventView.At(x, y), seconds).With(Ease.InOutSine);
        else thing.LocalPosition = EventView.At(x, y);
    }

    /// <summary>
    /// Finds the timer by the name Left that Layout gives it, so the two must be changed together.
    /// Without a contest it shows 0 seconds.
    /// </summary>
    private void ShowTime() =>
        Object.Find("Left")!.GetBelow<Label>(true)!.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(_contest.OrNull()?.SecondsLeft ?? 0);

    public override void OnClose()
    {
        base.OnClose();
        if (_comesAgain) return; // there he sees what hung on a buoy, and gets it
        _contest.OrNull()?.GrantRewardsForMilestones(); // also for who doesn't wait until he sees them
        if (!_plays) ZuzuvevedezUrizivFeatureManager.LogDialogStats("choc_champ_content", "click_close");
    }

    private static void OnInfoButton()
    {
        ZuzuvevedezUrizivFeatureManager.LogDialogStats("choc_champ_content", "clicks_question");
        ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.OpenInfoDialog(false);
    }

    private static void OnLeaderboardButton()
    {
        ZuzuvevedezUrizivFeatureManager.LogDialogStats("choc_champ_content", "clicks_leaderboard");
        ZuzuvevedezUrizivFeatureManager.OpenLeaderboardDialog();
    }

    private void OnPlayButton()
    {
        // Set before Close, so that OnClose doesn't also count this as a click on the close
        // button.
        _plays = true;
        ZuzuvevedezUrizivFeatureManager.LogDialogStats("choc_champ_content", "click_play_level");
        Dialogs.Close(this, immediately: true);
        _contest.OrNull()?.OpenPreLevelDialog();
    }
}

/*
 * Shows the day's jobs beside the cake, with the row of presents below them. Layout picks one of
 * three contents: the closing words when the cake is cut, a countdown when the jobs are done but
 * the next layer has to cool, or else the job cards. On the first run Teach may explain the sheet,
 * finding its parts by the names Layout gave them. Play closes the dialog and goes on to the next
 * level, and OnClose tells that way out from the others by _isLeft.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>The day's jobs beside the cake, and the five presents in it.</summary>
public sealed class FudgeFrenzyMainDialog(FudgeFrenzyContext cake) : ModalDialog, IHidesHud, IFollows
{
    private const float SceneWidth = 400;
    private const float SceneHeight = 476;
    private const float CardWidth = 236;
    /// <summary>
    /// Up to this many jobs get the full CardWidth; with more, Job shares the same total among
    /// them.
    /// </summary>
    private const int UsualJobs = 2;
    private const float FirstLook = .7f;
    private const string Jobs = "Jobs";
    private const string Presents = "Presents";

    /// <summary>
    /// Set by Play, so that OnClose doesn't count it as the back button.
    /// </summary>
    private bool _isLeft;

    public static FudgeFrenzyMainDialog Example => new(new());

    /// <summary>
    /// The quest, the layers and the day are what Layout's content turns on. Once the event's time
    /// is up there are no facts, only null.
    /// </summary>
    public object? Facts => cake.SecondsLeft > 0 ? (cake.CurrentQuestNum, cake.EventItemAmount, cake.CurrentDayNumber) : null;

    public Element Layout()
    {
        var kitchen = EventView.Layout("mill-kitchen", SceneWidth, SceneHeight, .62f, kitchen =>
        {
            EventView.Figure(kitchen, "maneth", 548, 748, 440, "point");
            Cake.Build(kitchen, 800, 622, 1.02f, cake.EventItemAmount);
            EventView.Part(kitchen, "cake-knife", 880, 668, .9f, 3);
        }, 1).WithTimer(cake);
        // Jobs done, but quests still to come: this is the time between two layers.
        var isWaiting = cake.AreAllCurrentTasksComplete && !cake.IsCakeCut;
        var jobs = cake.IsCakeCut ? Text(Say("FudgeFrenzy_End_Body"), TextStyle.Lead)
            : isWaiting ? Text("", TextStyle.Lead).Add<CoolingLayer>(layer => layer.Context = cake)
            : Row(14, [.. cake.Tasks.Select(Job)]);
        var right = Column(10, Text(Say(cake.IsCakeCut ? "FudgeFrenzy_End_Title" : "FudgeFrenzy_Jobs_1"), TextStyle.Headline.Sized(28)),
            isWaiting || cake.IsCakeCut ? Space(0) : Text(Say("Quest-Status-Subtext1"), TextStyle.Note.Sized(18)), jobs.Sized(510, 176).Named(Jobs),
            Row(10, [.. Enumerable.Range(1, Cake.Layers).Select(Present)]).Named(Presents), Space(0, 2),
            Button("green", NextLevel.PlayText, 250, 72).Named("Play").OnEnter().OnClick(Play));
        return Dialog("rose", Say("FudgeFrenzy_Title"), Column(0, Space(0, 20), Halves(32, kitchen, right.Sized(510, SceneHeight))), 1040)
            .CanClose().WithHelp(Explain).Add<ChangeMusicZoneID>(static music => (music.MusicZoneID, music.OnlyAtHome) = ("kitchen", true));
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("fudge_frenzy", "", "fudge_frenzy_main", "view", "", $"{StatManager.GetMaxLevelReached()}", 1);
        // Quest 0 has no jobs to point at yet, and with all jobs done the countdown stands in
        // their place, so the lesson waits for another visit.
        if (cake is { SecondsLeft: > 0, IsTaught: false, AreAllCurrentTasksComplete: false, CurrentQuestNum: > 0 }) StartRoutine(Teach());
    }

    /// <summary>The first time he is told what can't be seen here.</summary>
    private IEnumerator Teach()
    {
        yield return Wait.Seconds(FirstLook);
        Track("start");
        // The targets are looked up by name when asked for, so Jobs and Presents must stay the
        // names used in Layout.
        yield return SheetLesson.Tell(Object, () => Object.Find(Jobs), Say("FudgeFrenzy_FTUE1"), static () => { });
        // Only this second step is given MarkTaught, so IsTaught stays false until it is reached.
        yield return SheetLesson.Tell(Object, () => Object.Find(Presents), Say("FudgeFrenzy_FTUE2"), cake.MarkTaught);
        Track("end");

        static void Track(string what) => StatManager.TrackCount("fudge_frenzy", "", "ftue", what, 1);
    }

    private Element Job(EventJob task)
    {
        // Two cards take 472 together, and three share that width at about 157 each.
        var width = cake.Tasks.Count > UsualJobs ? CardWidth * UsualJobs / cake.Tasks.Count : CardWidth;
        var state = task.taskCompleteFlag ? Icon("stamp", 46)
            : Bar("violet", task.taskCollectProgress / (float)task.Target, width - 44, 24)
                .Over(.5f, .5f,
                    Text(Say("FudgeFrenzy_Progress", "num", task.taskCollectProgress, "total", task.Target), TextStyle.Plate.Sized(16).On("violet")));
        return Frame(task.taskCompleteFlag ? "cake-job-done" : "cake-job", 14, 6, Column(4, Space(0, 14),
            Row(8, Icon(GenericTaskManager.IconOf(task.Type), 54), Line(GenericTaskManager.TextOf(task.Type, task.Target), TextStyle.Body.Sized(19)))
                .Sized(width - 28, 80),
            state.Sized(width - 28, 44)))
            .Sized(width, 168);
    }

    /// <summary>A layer whose day is still to come has to cool, the next one with a clock on it.</summary>
    private Element Present(int quest)
    {
        var (isTaken, isNext, day) = (quest <= cake.EventItemAmount, quest == cake.CurrentQuestNum, cake.CurrentDayNumber);
        // Pale means either taken already or not yet cooled; full colour is a present the player
        // can work for now.
        var present = Icon(Cake.PresentOf(quest), 54).With<PictureWidget>(picture => picture.Alpha = isTaken || quest > day ? CooledPresent.Pale : 1);
        // Only for layers that cooled since SeenDay: seen up to day 2, now day 4 and one layer
        // taken, presents 3 and 4 get their colours, but not 2. CooledPresent starts them pale
        // itself and then marks the day as seen.
        if (cake.SecondsLeft > 0 && !isTaken && quest <= day && quest > cake.SeenDay) present = present.Add<CooledPresent>(cooled => cooled.Cake = cake);
        // Quests count from 1 and reward tiers from 0. A tier that doesn't exist gives null.
        var place = GiftTip.Layout(
            Frame(isTaken ? "well" : isNext ? "row-own" : "row", 8, 8, isTaken ? present.Over(.5f, .5f, Icon("stamp", 48)) : present).Sized(88, 76),
            cake.RewardData?.RewardTierInfo.ElementAtOrDefault(quest - 1)?.rewardInfo)
            .OnClick(() => StatManager.TrackCount("fudge_frenzy", "", "gift_box", "click", "", $"{quest - 1}", 1))
            .Named($"Gift{quest}");
        // Only tomorrow's present carries the clock, on day 2 the third, and only if the event
        // lasts beyond the moment that day begins.
        return quest != day + 1 || cake.SecondsLeft <= cake.SecondsLeftForNextDay ? place
            : place.Over(.5f, 1, Chip("white", "", "", 25).Add<EventTimer>(timer =>
                timer.Says = () => LocaleFormatter.formatRelativeTimeRoundedToMinUnits(Math.Max(0, cake.SecondsLeftForNextDay))), 0, -2);
    }

    public override void OnClose()
    {
        base.OnClose();
        if (!_isLeft) cake.Track("back_button", "click");
    }

    private void Play()
    {
        // Set before Close, so that OnClose already finds it.
        _isLeft = true;
        Dialogs.Close(this);
        // With no level near, the button only closes the sheet, and no click is tracked.
        if (!NextLevel.IsNear) return;
        cake.Track("quest_board", "click_lets_go");
        NextLevel.Go();
    }

    private void Explain()
    {
        StatManager.TrackCount("fudge_frenzy", "", "info_icon", "click", 1);
        (cake.manager.OrNull() as IGiftEvent)?.ShowEventInfoDialog();
    }
}

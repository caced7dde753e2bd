using System.Collections;
using static Stage.Ui;

/// <summary>The flower with its gifts, and beside it the small jobs that let it grow.</summary>
public sealed class BattlePassMainDialog(BattlePassContext season) : ModalDialog, IHasLayout
{
    private const float PlantWidth = 474;
    private const float Bar = 34;
    private const float Height = 486;
    private const float JobsWidth = 470;
    private const float BarWidth = 190;
    private const float SeedsWidth = 170;
    private const int Lessons = 7;
    private const float SeedFlight = .7f;

    private static readonly string[] _packets = ["red", "teal", "yellow", "violet", "green", "blue", "orange", "rose"];

    private SeasonPlant _plant = null!;
    private SceneObject _jobs = null!;
    private SceneObject _says = null!;
    private Button _close = null!;
    private ProgressBar _bar = null!;
    private Label _seeds = null!;
    private int _lesson;
    private bool _isPicking;

    public static BattlePassMainDialog Example => new(BattlePassContext.Example);

    private bool IsPassForSale => season.manager.OrNull() is not BattlePassEventManager { IsPassForSale: false };

    public Element Layout()
    {
        var look = season.Look ?? new();
        var plant = SeasonPlant.Layout(season, PlantWidth, Height, Pick).With<SeasonPlant>(built => _plant = built)
            .InFront(.5f, .5f, new Element("Edge", static box => (box.FixedWidth, box.FixedHeight) = (PlantWidth - Bar, Height)).Do(static edge => edge.AddChild("Paper").Add<RoundedEdge>(static paper => (paper.Width, paper.Height, paper.Color) = (PlantWidth - Bar + 2, Height + 2, RoundedEdge.Paper))), -Bar / 2)
            .InFront(.46f, 1, EventTimer.Layout(season), 0, -2).InFront(.46f, .5f, Column(0).Do(says => _says = says), 0, -60);
        return Dialog(look.ribbon, Say(look.texts + "_Title"), Column(0, Space(0, 18), Row(24, plant, Column(8).Named("Jobs").Do(jobs => _jobs = jobs).Sized(JobsWidth, Height))), 1030)
            .CanClose().WithHelp(Explain).Do(sheet => _close = sheet.Find("Close")!.GetBelow<Button>(true)!);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        HUDTween.RaiseTween(HUDTweenType.disperse);
        JXEngineNotifications.PeriodicUpdate1sec += OnTick;
        Track("view");
        ShowJobs();
        _plant.ShowHead();
        StartRoutine(Open());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        HUDTween.RaiseReset(HUDTweenType.disperse);
        JXEngineNotifications.PeriodicUpdate1sec -= OnTick;
        season.MarkSeen();
        season.TakeNextSeasonalTask();
    }

    /// <summary>What was done since the last time: seeds fly to the flower, and it grows.</summary>
    private IEnumerator Open()
    {
        yield return Wait.Seconds(.4f);
        if (season.Leaves > season.SeenLeaves || season.Points > season.SeenPoints)
        {
            JXEngineNotifications.RaiseAudio("JobDone");
            foreach (var packet in _jobs.AllBelow<PictureWidget>().Where(static picture => picture.PictureName == "seed-packet-torn").Take(3)) StartRoutine(FlySeeds(packet.Object));
            yield return Wait.Seconds(SeedFlight);
            ShowSeeds(season.Leaves, season.Points);
            yield return _plant.Grow();
        }

        if (season.SeasonalTask is { taskCompleteFlag: true })
        {
            season.TakeNextSeasonalTask();
            ShowJobs();
        }

        if (!season.HasSeenFTUE) Teach(1);
    }

    private IEnumerator FlySeeds(SceneObject from)
    {
        var seeds = Object.AddChild("Seeds");
        seeds.Position = from.Position;
        seeds.Add<Panel>(static panel => panel.Depth = 20);
        seeds.AddChild("Picture").Add<PictureWidget>(static picture => (picture.PictureName, picture.Width, picture.Height) = ("seeds", 52, 52));
        yield return seeds.MoveInWorldTo(_plant.Head.Position, SeedFlight).With(Ease.InOutSine);
        seeds.Destroy();
    }

    private void ShowSeeds(int leaves, int points)
    {
        var target = season.TargetOf(leaves);
        _bar.Value = target == 0 ? 1 : points / (float)target;
        _seeds.Text = target == 0 ? Say("BattlePass_End_Title") : Say("BattlePass_Toaster", "num", points, "total", target);
    }

    // The jobs

    private void ShowJobs()
    {
        _jobs.DestroyChildren();
        Row(8, Line(Say("BattlePass_Daily"), TextStyle.Lead.Sized(20)), Icon("seeds", 34), Bar("green", 0, SeedsWidth, 24).With<ProgressBar>(bar => _bar = bar)
            .Over(.5f, .5f, Text("", TextStyle.Plate.Sized(16).On("green")).With<Label>(label => _seeds = label))).Sized(JobsWidth, 34).Build(_jobs);
        ShowSeeds(season.SeenLeaves, season.SeenPoints);
        foreach (var (task, i) in season.DailyTasks.Select(static (task, i) => (task, i))) Job(task, _packets[(season.AtDay * 2 + i) % _packets.Length]).Build(_jobs);
        Line(Say("BattlePass_Seasonal"), TextStyle.Lead.Sized(20)).Sized(JobsWidth).Named("SeasonalWords").Build(_jobs);
        if (season.SeasonalTask is { } long_)
        {
            var job = Job(long_, "teal");
            if (season.CanSkipSeasonalTask || season is { IsPremiumUser: false, SecondsLeft: > 86400 } && !long_.taskCompleteFlag) job = job.Over(1, 0, Press("round-white", Mark("again", 18, TextStyle.Ink), 34).Named("Skip").OnClick(Skip), -8, 10);
            job.Build(_jobs);
        }

        if (IsPassForSale)
            Row(18, Icon((season.Look?.plant ?? "sunflower") + "-pass", 88), Line(Say("BattlePass_Premium_Hint")).Sized(206, 76), Button("amber", Say("BattlePass_Premium_Look"), 110).Named("Pass").OnClick(OpenPass)).Sized(JobsWidth, 88).Build(_jobs);
        _close.IsDefault = _jobs.Find("Pass").Exists();
        if (!_close.IsDefault) Button("green", Say("Event_Play", "level", GameProgressManager.GetLastUnlockedLevelName()), 240, 66).Named("Play").OnEnter().OnClick(Play).Build(_jobs);
    }

    private Element Job(EventJob task, string colour)
    {
        var isDone = task.taskCompleteFlag;
        var packet = isDone ? Icon("seed-packet-torn", 74) : Icon("seed-packet-" + colour, 74).Over(.5f, .53f, Icon(GenericTaskManager.IconOf(task.Type), 38));
        var state = isDone ? Line(Say("BattlePass_Daily_New", "time", EventsAtHomeTime(season.SecondsLeftForNextDay)), TextStyle.Note)
            : Bar("gold", task.taskCollectProgress / (float)task.Target, BarWidth).Over(.5f, .5f, Text(Say("BattlePass_Toaster", "num", task.taskCollectProgress, "total", task.Target), TextStyle.Plate.Sized(15).On("gold")));
        return Frame(isDone ? "well" : "row", 14, 6, Row(14, packet, Column(8, Line(GenericTaskManager.TextOf(task.Type, task.Target)), isDone ? state : Row(0, state, Spring())).Sized(262, 70),
            Column(0, Icon("seeds", 42).With<PictureWidget>(picture => picture.Alpha = isDone ? .45f : 1), Text($"{task.Points}", TextStyle.Figure.Sized(20))))).Sized(JobsWidth, 92);
    }

    private static string EventsAtHomeTime(int seconds) => LocaleFormatter.formatRelativeTimeRoundedToMinUnits(Math.Max(0, seconds));

    private void OnTick()
    {
        var day = season.AtDay;
        season.UpdateDay();
        if (season.AtDay != day) ShowJobs();
        if (season.SecondsLeft <= 0) Leave();
    }

    private void Skip()
    {
        if (!season.CanSkipSeasonalTask)
        {
            if (!season.IsPremiumUser) _jobs.Find("SeasonalWords")!.GetBelow<Label>(true)!.Text = Say("BattlePass_Skip_Tooltip");
            return;
        }

        var answer = Dialogs.Open(new BattlePassSkipDialog());
        answer.OnCompleted(() =>
        {
            if (!answer.Value) return;
            season.SkipSeasonalTask();
            if (this.Exists()) ShowJobs();
        });
    }

    // The gifts

    private void Pick(int leaf, bool withPass, SceneObject place)
    {
        if (_isPicking) return;
        if (season.CanClaim(leaf, withPass)) StartRoutine(Take(leaf, withPass, place));
        else if (withPass && IsPassForSale) OpenPass();
        else place.Punch(.08f, .3f);
    }

    private IEnumerator Take(int leaf, bool withPass, SceneObject place)
    {
        var flights = new RewardFlights();
        if (season.Claim(leaf, withPass) is not { } reward) yield break;
        _isPicking = true;
        JXEngineNotifications.RaiseAudio("PlantGrows");
        if (reward.RewardType is GameRewardType.Theme or GameRewardType.Sticker) yield return Dialogs.Open(new BattlePassGrandRewardDialog(season, reward));
        else yield return flights.FlyFromOpenSheet(Object, [reward], [place]);
        _isPicking = false;
        _plant.Refresh();
    }

    // The first time

    private void Teach(int lesson)
    {
        _lesson = lesson;
        _says.DestroyChildren();
        if (lesson == 0)
        {
            ShowJobs();
            return;
        }

        foreach (var other in Object.AllBelow<Button>()) other.IsDefault = false;
        Speech(Say($"BattlePass_FTUE{lesson}"), 300).AsButton().Named("Lesson").OnEnter().OnClick(GoOn).Build(_says);
    }

    private void GoOn()
    {
        if (_lesson < Lessons)
        {
            Teach(_lesson + 1);
            return;
        }

        Teach(0);
        season.MarkSeenFTUE();
    }

    private void OpenPass()
    {
        Track("click_buy");
        Leave();
        var offer = Dialogs.Open(new BattlePassPurchaseDialog(season));
        offer.OnCompleted(() =>
        {
            if (offer.Dialog.Result != BattlePassPurchaseDialog.Bought && season.manager.OrNull() is BattlePassEventManager kind) kind.ShowEventMainDialog();
        });
    }

    private void Explain()
    {
        Track("click_info");
        Leave();
        if (season.manager.OrNull() is BattlePassEventManager kind) kind.ShowEventInfoDialog();
    }

    private void Play()
    {
        Track("click_play");
        var isAtHome = GlobalHelper.IsInRoomState(true);
        Leave();
        if (isAtHome) LevelNodesBarState.PushState();
    }

    private void Leave() => JXUIManager.Instance.OrNull()?.CloseDialog(Object);

    private static void Track(string phylum) => StatManager.TrackCount("battlepass", "battlepass_main_ui", phylum, 1);
}

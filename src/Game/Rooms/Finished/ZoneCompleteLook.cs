/*
 * Builds the scene of ZoneCompleteDialog and holds the motions that drive it. AddTo creates the
 * hint, the veil and the sheet under the names that the clips of Motion look for, and binds them
 * by property name to the view model. It also gives the view model the two flights that
 * SendRewards uses. The verse is a template of its own: Register announces it, BuildTitle builds
 * it, and TitleMotion moves it with its own animator.
 */
using System.Globalization;
using static Stage.Ui;

/// <summary>How the end of a room looks: its verse over the bright room, then a sheet with the rewards and the drawing of the next room.</summary>
[TemplateBook]
internal static class ZoneCompleteLook
{
    /// <summary>
    /// Paths from the scene's parent, where the animator sits. AddTo has to name its children
    /// Rewards, Hint and Evening to match, or the clips find nothing to move.
    /// </summary>
    private const string Sheet = "Scene/Rewards", Hint = "Scene/Hint", Evening = "Scene/Evening";
    /// <summary>
    /// The title waits Above over its place before it comes down and goes back there. FlightTime
    /// ends both curves of a flight and has to stay below the dialog's WaitBeforeClose, now .7
    /// against .85.
    /// </summary>
    private const float Above = 300, FlightTime = .7f;

    /// <summary>The steps are called as <see cref="ZoneCompleteRewardsViewModel.ZoneCompletePhase"/> names them.</summary>
    public static AnimatorTable Motion => new AnimatorTable(
            new("Waiting", new Clip("Waiting", .01f).Scale(Sheet, (0, 0)).Scale(Hint, (0, 0)).Fade(Evening, (0, 0))),
            new("Intro",
                new Clip("Intro", 1.6f)
                    .Scale(Sheet, (0, 0))
                    .Fade(Evening, (0, 0))
                    .Between(Ease.OutBack)
                    .Scale(Hint, (0, 0), (1.3f, 0), (1.6f, 1))
                    .Call(1.3f, nameof(ZoneCompleteDialog.AllowAdvance)),
                "Looking"),
            new("Looking", new Clip("Looking", .01f).Scale(Sheet, (0, 0)).Fade(Evening, (0, 0))),
            new("Rewards",
                new Clip("Rewards", .6f)
                    .Scale(Hint, (0, 1), (.15f, 0))
                    .Fade(Evening, (0, 0), (.4f, 1))
                    .Between(Ease.OutBack)
                    .Scale(Sheet, (0, 0), (.2f, 0), (.6f, 1))
                    .Call(.6f, nameof(ZoneCompleteDialog.AllowAdvance)), "Giving"),
            new("Giving", new Clip("Giving", .01f).Scale(Hint, (0, 0))),
            new("Doobers", new Clip("Doobers", .25f).Scale(Hint, (0, 0)).Fade(Evening, (0, 1), (.25f, 0))),
            new("Outro", new Clip("Outro", .25f).Scale(Hint, (0, 0)).Fade(Evening, (0, 0)).Between(Ease.InBack).Scale(Sheet, (0, 1), (.25f, 0))))
        .On("Intro", "Intro").On("Rewards", "Rewards").On("Doobers", "Doobers").On("Outro", "Outro");

    /// <summary>When the verse has been read, it gives the room free.</summary>
    private static AnimatorTable TitleMotion => new AnimatorTable(
            new("Coming", new Clip("Coming", 1).Between(Ease.OutBack).Move("Sheet", (0, 0, Above), (.4f, 0, Above), (1, 0, 0)), "There"),
            new("There", new Clip("There", 6).Move("Sheet", (0, 0, 0)), "ZoneTitleOut"),
            new("ZoneTitleOut", new Clip("ZoneTitleOut", .3f).Between(Ease.InBack).Move("Sheet", (0, 0, 0), (.3f, 0, Above))))
        .On("ZoneTitleOut", "ZoneTitleOut", "Coming").On("ZoneTitleOut", "ZoneTitleOut", "There");

    /// <summary>
    /// What follows the prefix in the asked path is the zone's id, which BuildTitle gets.
    /// </summary>
    public static void Register() => Templates.AddFamily(ZoneCompleteDialog.IMPACT_TEXT_ROOT_PATH, BuildTitle);

    /// <summary>
    /// The sheet's button and the dialog's large hit area both lead to goOn, the dialog's OnClick,
    /// so they share its guard against early taps.
    /// </summary>
    public static void AddTo(SceneObject scene, Action goOn)
    {
        // The view model has to be on the parent already, because the flights are stored in it at
        // the end. The nameof(model...) below only yield names for the bindings.
        var model = scene.Parent!.Get<ZoneCompleteRewardsViewModel>()!;
        scene.AddChild("Hint", hint =>
        {
            // Measured from the lower right corner: 24 inwards and 44 up. The right pivot lets a
            // longer translation grow to the left.
            hint.Add<ScreenCorner>(static corner => (corner.Corner, corner.Offset) = (new(1, 0), new(-24, 44)));
            Chip("white", QLoc.T("Dialogs", "Lesson_GoOn"), "hand", 42).Shape(static box => box.Pivot = Pivot.Right).Build(hint);
        });
        scene.AddChild("Evening").Add<Veil>();
        // The sheet is scaled to nothing during Intro, so PoemLabel is read here when it already
        // says that the room is completed. Each entry of Rewards gets a cell; an amount of 5 shows
        // as "+5".
        var rewards = Column(14,
            Text("").Shows(nameof(model.PoemLabel)).Sized(330),
            Row(20).ShowsList<ZoneCompleteRewardCellViewModel>(nameof(model.Rewards), static () =>
                Column(4, Icon("", 72).ShowsPicture(nameof(ZoneCompleteRewardCellViewModel.IconName)).Add<RewardTip>(),
                    Text("", TextStyle.Figure).Shows(nameof(ZoneCompleteRewardCellViewModel.Amt), "+{0}"))));
        // Hidden as a whole after the last room, when HasNext is false and there is neither a
        // title nor a drawing.
        var next = Column(8, Icon("", 150).ShowsPicture(nameof(model.NextIcon)).With<PictureWidget>(static card => card.Color = Color.Hex("DCC6C0")),
            Text("", TextStyle.Lead).Shows(nameof(model.NextTitle)).Sized(290)).ShownIf(nameof(model.HasNext));
        // The sheet itself takes the size that fits the window.
        Ui.Dialog("gold", "",
            Column(18, Space(560, 12), Row(30, rewards, next), Button("green", QLoc.T("Dialogs", "Continue"), 260, 76).Named("Next").OnEnter().OnClick(goOn)),
            780)
            .Title(static title => title.Object.Add<UILabelBinder>(static binder => binder.bindProperties = [new(nameof(ZoneCompleteRewardsViewModel.Title))]))
            .Build(scene.AddChild("Rewards"));
        (model.CurrencyDooberParams, model.PowerupDooberParams) = (Flight(scene, "Currency"), Flight(scene, "Powerup"));
    }

    /// <summary>
    /// Each kind has its own object, because SendRewards gives currencies and power-ups different
    /// targets.
    /// </summary>
    private static DooberParams Flight(SceneObject scene, string name) => scene.AddChild(name).Add<DooberParams>(static flight =>
    {
        // In the first .15 seconds it covers only 2 percent of the way while it swells to 1.2; in
        // the remaining .55 seconds it flies the rest and shrinks to half its size.
        flight.Position = new((0, 0), (.15f, .02f), (FlightTime, 1)) { Between = Ease.InOutSine };
        flight.ScaleCurve = new((0, 1), (.15f, 1.2f), (FlightTime, .5f));
        flight.ControlPoints = [new(.35f, -.4f)];
        flight.CollectSfx = "sfx_coin_pop_01";
    });

    private static void BuildTitle(SceneObject root, string zoneId)
    {
        root.Add<CinematicZoneTitle>();
        // The title has its own animator, so the dialog sends ZoneTitleOut to this one. Untouched,
        // the verse leaves by itself after 1 second of coming and 6 of standing.
        root.Add<Animator>(static animator => animator.Table = TitleMotion);
        root.Add<ScreenCorner>(static corner => (corner.Corner, corner.Offset) = (new(.5f, 1), new(0, -122)));
        // The texts go by the zone's number, not its id: for 3 the verse is
        // "CineTitle-Zone3-Poem". SayOfZone in the view model builds the same keys, so change both
        // together.
        var zone = SocketManager.GetZoneIndex(zoneId).ToString(CultureInfo.InvariantCulture);
        // TitleMotion moves the child called "Sheet", so the name at the end of this chain has to
        // stay. It isn't the constant Sheet above, which is the path of the rewards.
        Frame("panel-medium", 40, 18,
            Column(2,
                Space(500, 34),
                Text(QLoc.T2("Dialogs", $"CineTitle-Zone{zone}-TitleSub"), TextStyle.Note),
                Text(QLoc.T2("Dialogs", $"CineTitle-Zone{zone}-Poem"), TextStyle.Lead with { Color = TextStyle.Ink })))
            .Over(.5f, 0, Ribbon("gold", QLoc.T2("Dialogs", $"CineTitle-Zone{zone}-Title")), 0, 4).Named("Sheet").Build(root);
    }
}

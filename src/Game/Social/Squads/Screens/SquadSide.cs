using static Stage.Ui;

/// <summary>What stands beside the squad's members and its talk: its badge, the way to its next level and what waits there, the lanterns.</summary>
public sealed class SquadSide : Component
{
    public const float Width = 290;
    public const float LyingHeight = 158;

    private const float LyingName = 230;

    private PictureWidget _badge = null!;
    private Label _name = null!;
    private Label _level = null!;
    private Label _next = null!;
    private ProgressBar _meter = null!;

    public static Element Layout(float height) => Column(
        8, Badge(108), Name(Width), Text("", TextStyle.Note).Named("Level"), WayToNext(150), Text("", TextStyle.Note).Named("Next"), Divider(260),
        SquadsBooster.Layout()).Sized(Width, height).Do(Follow);

    /// <summary>The same above them, in a narrow window.</summary>
    public static Element Lying(float width) => Row(
        32, Badge(104),
        Column(3, Name(LyingName), Text("", TextStyle.Note).Named("Level"), WayToNext(LyingName - 120), Text("", TextStyle.Note).Named("Next")),
        SquadsBooster.Lying(width - LyingName - 200)).Sized(width, LyingHeight).Do(Follow);

    protected override void OnEnabled()
    {
        SquadsManager.OnGuildBlobValueSet += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => SquadsManager.OnGuildBlobValueSet -= Refresh;

    private static Element Badge(float size) => SquadParts.Badge(0, size)
        .AsButton()
        .Named("Page")
        .OnClick(ShowPage)
        .Over(1, 1, Press("round-white", Mark("gear", 22, TextStyle.Ink), 42).Named("Settings").OnClick(ShowPage), 14, -18);

    private static Element Name(float width) =>
        Text("", TextStyle.Headline).Named("Name").AsWritten().With<Label>(static name => name.MaxLines = 1).Sized(width, 40);

    private static Element WayToNext(float width) =>
        Row(10, Icon("cup", 42), Bar("blue", 0, width), Press("round-white", Icon("gift", 27), 44).Named("NextPrize").OnClick(ShowLevelUpReward));

    private static void Follow(SceneObject built) => built.Add<SquadSide>(static side =>
    {
        side._badge = side.Object.Find("Page")!.Child("Body")!.Get<PictureWidget>()!;
        (side._name, side._level, side._next) = (side.LabelOf("Name"), side.LabelOf("Level"), side.LabelOf("Next"));
        side._meter = side.Object.GetBelow<ProgressBar>(true)!;
    });

    private static void ShowPage() => SquadsManager.Instance.OrNull()?.ShowOwnPage();

    private static void ShowLevelUpReward()
    {
        var next = (SquadsManager.Instance.OrNull()?.CurrentLevel ?? 0) + 1;
        Dialogs.OpenOnce(
            new SquadsInfoDialog(
                QLoc.T2("Dialogs", "Squads_Level", "level", next), QLoc.T2("Dialogs", "Squads_NextPrize", "level", next),
                [("", SquadsManager.GetEarnedLevelUpRewards(next), 0)]));
    }

    private Label LabelOf(string name) => Object.Find(name)!.Get<Label>()!;

    private void Refresh()
    {
        if (SquadsManager.Instance.OrNull() is not { GuildBlob: { } squad } squads) return;
        _badge.PictureName = SquadParts.BadgePicture(SquadFace.BadgeOf(squad));
        _name.Text = squad.Attributes?.Name ?? "";
        _level.Text = QLoc.T2("Dialogs", "Squads_Level", "level", squads.CurrentLevel);
        _meter.Value = squads.TrophiesToEarnInCurrentLevel > 0 ? (float)squads.TrophiesInCurrentLevel / squads.TrophiesToEarnInCurrentLevel : 0;
        _next.Text = QLoc.T2(
            "Dialogs", "Squads_CupsToNext", "level", squads.CurrentLevel + 1, "count", squads.TrophiesToEarnInCurrentLevel - squads.TrophiesInCurrentLevel);
    }
}

using static Stage.Ui;

/// <summary>What stands beside the squad's members and its talk: its badge, the way to its next level and what waits there, the lanterns.</summary>
public sealed class SquadSide : Component
{
    private const float Width = 290;

    private PictureWidget _badge = null!;
    private Label _name = null!;
    private Label _level = null!;
    private Label _next = null!;
    private ProgressBar _meter = null!;

    public static Element Layout(float height) => Column(
        8,
        SquadParts.Badge(0, 108)
            .AsButton()
            .Named("Page")
            .OnClick(ShowPage)
            .Over(1, 1, Press("round-white", Mark("gear", 22, TextStyle.Ink), 42).Named("Settings").OnClick(ShowPage), 14, -18),
        Text("", TextStyle.Headline).Named("Name").AsWritten().With<Label>(static name => name.MaxLines = 1).Sized(Width, 40),
        Text("", TextStyle.Note).Named("Level"),
        Row(10, Icon("cup", 42), Bar("blue", 0, 150), Press("round-white", Icon("gift", 27), 44).Named("NextPrize").OnClick(ShowLevelUpReward)),
        Text("", TextStyle.Note).Named("Next"), Divider(260), SquadsBooster.Layout()).Sized(Width, height).Add<SquadSide>(static side =>
        {
            side._badge = side.Object.Find("Page")!.Child("Body")!.Get<PictureWidget>()!;
            (side._name, side._level, side._next) = (side.LabelOf("Name"), side.LabelOf("Level"), side.LabelOf("Next"));
            side._meter = side.Object.GetBelow<ProgressBar>(true)!;
        });

    protected override void OnEnabled()
    {
        SquadsManager.OnGuildBlobValueSet += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => SquadsManager.OnGuildBlobValueSet -= Refresh;

    private static void ShowPage() => SquadsManager.Instance.OrNull()?.ShowOwnPage();

    private static void ShowLevelUpReward()
    {
        var next = (SquadsManager.Instance.OrNull()?.CurrentLevel ?? 0) + 1;
        Dialogs.OpenOnce(
            new SquadsInfoDialog(
                QLoc.T2("Dialogs", "Squads_Level", "level", next), QLoc.T2("Dialogs", "Squads_NextPrize", "level", next),
                [("", SquadsManager.GetEarnedLevelUpRewards(next))]));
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

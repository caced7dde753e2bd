using static Stage.Ui;

/// <summary>The way to the squad, in the menu: its badge, how much has been said there, its place in the week's race, and how long its lanterns burn.</summary>
public sealed class SquadsHUD : Component
{
    private const float Height = 56;
    private const float SignHeight = 26;

    private PictureWidget _picture = null!;
    private SceneObject _news = null!;
    private Label _number = null!;
    private SceneObject _signs = null!;
    private SceneObject _lanterns = null!;

    public static Element Layout(float width) => Column(
            6,
            Button("white", QLoc.T("Dialogs", "Squads_HUD"), width, Height, "badge-shield-teal")
                .Named("Squad")
                .OnClick(OnSquadsHUDPressed)
                .Over(.97f, .1f, Badge("1")),
            Row(
                8, Chip("white", "", "rosette-teal", SignHeight).Named("Place"), Timer("", SignHeight),
                Chip("gold", "", "lantern-lit", SignHeight).Named("Lanterns")).Named("Race"))
        .Add<SquadsHUD>(static hud =>
        {
            hud._picture = hud.Object.Find("Icon")!.Get<PictureWidget>()!;
            hud._news = hud.Object.Find("Badge")!;
            hud._number = hud._news.GetBelow<Label>(true)!;
            (hud._signs, hud._lanterns) = (hud.Object.Find("Race")!, hud.Object.Find("Lanterns")!);
        });

    public static void OnSquadsHUDPressed()
    {
        StatManager.TrackCount("ui_nav", "map", "squad", "click", 1);
        if (SquadsManager.Instance.OrNull() is { } squads) squads.ShowEventMainDialog(squads.ShouldOpenChat ? SquadsMainDialog.Tab.Chat : null);
    }

    protected override void OnEnabled()
    {
        CallEvery(1, 1, Refresh);
        Refresh();
    }

    protected override void OnDisabled() => CancelCalls();

    private void Refresh()
    {
        var (squad, news) = SquadsManager.Instance.OrNull() is { } squads ? (squads.GuildBlob, squads.CountNews()) : default;
        _picture.PictureName = squad == null ? "badge-shield-teal" : SquadParts.BadgePicture(SquadFace.BadgeOf(squad));
        _news.IsActive = news > 0 && SquadsManager.IsOnline; // else nobody can read them
        _number.Text = LocaleFormatter.formatNumber(news);
        ShowRace();
    }

    private void ShowRace()
    {
        _signs.IsActive = SquadsManager.Instance.OrNull() is { WeeklyRace: { PlayerMember: not null, TimeRemaining: > 0 } };
        if (!_signs.IsActive) return;
        var squads = SquadsManager.Instance!;
        Write("Place", LocaleFormatter.formatNumber(squads.SquadRank));
        Write("Timer", JXTime.SecondsAsFormattedString(squads.WeeklyRace!.TimeRemaining, 2));
        _lanterns.IsActive = squads.IsBoosterActive;
        if (_lanterns.IsActive) Write("Lanterns", JXTime.SecondsAsFormattedString(squads.BoosterActivationSecondsLeft, 1));

        void Write(string sign, string text) => _signs.Find(sign)!.GetBelow<Label>(true)!.Text = text;
    }
}

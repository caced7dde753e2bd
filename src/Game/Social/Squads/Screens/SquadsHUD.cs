using static Stage.Ui;

/// <summary>The way to the squad, in the menu: its badge, and how much has been said there.</summary>
public sealed class SquadsHUD : Component
{
    private const float Height = 56;

    private PictureWidget _picture = null!;
    private SceneObject _news = null!;
    private Label _number = null!;

    public static Element Layout(float width) => Button("white", QLoc.T("Dialogs", "Squads_HUD"), width, Height, "badge-shield-teal").Named("Squad").OnClick(OnSquadsHUDPressed)
        .Over(.97f, .1f, Badge("1")).Add<SquadsHUD>(static hud =>
        {
            hud._picture = hud.Object.Find("Icon")!.Get<PictureWidget>()!;
            (hud._news, hud._number) = (hud.Object.Child("Badge")!, hud.Object.Child("Badge")!.GetBelow<Label>(true)!);
        });

    public static void OnSquadsHUDPressed()
    {
        StatManager.TrackCount("ui_nav", "map", "squad", "click", 1);
        if (SquadsManager.Instance.OrNull() is { } squads) squads.ShowEventMainDialog(squads.UnreadMessages > 0 ? SquadsMainDialog.Tab.Chat : null);
    }

    protected override void OnEnabled()
    {
        SquadsManager.PostGuildReceived += Refresh;
        SquadsManager.OnLeftGuild += Refresh;
        SquadsManager.EventUpdateUnreadMessages += Refresh;
        Refresh();
    }

    protected override void OnDisabled()
    {
        SquadsManager.PostGuildReceived -= Refresh;
        SquadsManager.OnLeftGuild -= Refresh;
        SquadsManager.EventUpdateUnreadMessages -= Refresh;
    }

    private void Refresh()
    {
        var (squad, news) = SquadsManager.Instance.OrNull() is { } squads ? (squads.GuildBlob, squads.CountNews()) : default;
        _picture.PictureName = squad == null ? "badge-shield-teal" : SquadParts.BadgePicture(SquadFace.BadgeOf(squad));
        _news.IsActive = news > 0;
        _number.Text = news > 99 ? "99+" : LocaleFormatter.formatNumber(news);
    }
}

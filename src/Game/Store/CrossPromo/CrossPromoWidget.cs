using System.Globalization;
using static Stage.Ui;

/// <summary>The button with the other game's picture. It comes when the picture has come.</summary>
public class CrossPromoWidget : Component
{
    public enum IconLoadState
    {
        NONE = 0,
        DOWNLOADING = 1,
        FAILED = 2,
        SUCCESS = 3,
    }

    private const int SecondsBetweenCounts = 3600;

    private Label title = null!;
    private SceneObject Container = null!;
    private PictureWidget IconTexture = null!;
    private string currentIconUrl = "";
    private IconLoadState _iconLoadState;

    private static PromoGame? CurrentPromoGame => CrossPromoManager.Instance.OrNull()?.GetCurrentCampaign();

    private static string LastSendKey(PromoGame game) => "XPromo-" + game.Id;

    private static string UnsentKey(PromoGame game) => LastSendKey(game) + "-UnsentViewCount";

    public static void Build(SceneObject place) => place.Add<CrossPromoWidget>(widget =>
        widget.Container = Press("square-white", Icon("", 56).With<PictureWidget>(icon => widget.IconTexture = icon), 72)
            .Named("CrossPromoButton")
            .OnClick(OnCrossPromoButtonPress)
            .Over(.5f, 1, Chip("white", " ").With<Label>(text => widget.title = text), 0, 2)
            .Build(place));

    public static void OnCrossPromoButtonPress()
    {
        if (!Packages.IsOnline)
        {
            ModalDialog.DoModal<OfflineDialog>();
            return;
        }

        CrossPromoDialog.QueueDialog(CrossPromoDialog.SurfacingPoint.HUD, true);
        TrackStat("click", 1);
    }

    public void UpdateWidget()
    {
        if (!Object.IsActiveInScene || CurrentPromoGame is not { } game) return;
        if (game.IconArtUrl == currentIconUrl && _iconLoadState is IconLoadState.DOWNLOADING or IconLoadState.SUCCESS) return;
        (currentIconUrl, _iconLoadState) = (game.IconArtUrl, IconLoadState.DOWNLOADING);
        CrossPromoManager.LoadPicture(game.IconArtUrl, icon =>
        {
            if (!this.Exists() || currentIconUrl != game.IconArtUrl) return; // another one is wanted by now
            _iconLoadState = icon == null ? IconLoadState.FAILED : IconLoadState.SUCCESS;
            if (icon == null) return;
            (IconTexture.Picture, Container.IsActive) = (icon, true);
            SetupTitle();
        });
    }

    public void SetupTitle() => title.Text = QLoc.T2("Dialogs", CurrentPromoGame?.IsInstalled == true ? "campaign_hud_title_installed" : "campaign_hud_title");

    protected override void OnFirstRun()
    {
        Container.IsActive = false;
        CallEvery(0, 1, UpdateWidget);
    }

    protected override void OnEnabled() => AddOrSendViewStat();

    protected override void OnDisabled()
    {
        if (_iconLoadState == IconLoadState.DOWNLOADING) _iconLoadState = IconLoadState.FAILED;
    }

    /// <summary>How often it was seen goes out once an hour.</summary>
    private static void AddOrSendViewStat()
    {
        if (CurrentPromoGame is not { } game) return;
        var seen = Preferences.GetInt(UnsentKey(game)) + 1;
        var isTime = JXTime.CurrentLocalTimeWithOffset >= GetLastViewStatSendDate(game) + SecondsBetweenCounts;
        Preferences.Set(UnsentKey(game), isTime ? 0 : seen);
        if (!isTime) return;
        TrackStat("view", seen);
        Preferences.Set(LastSendKey(game), JXTime.CurrentLocalTimeWithOffset.ToString(CultureInfo.InvariantCulture));
    }

    private static long GetLastViewStatSendDate(PromoGame game) =>
        long.TryParse(Preferences.GetString(LastSendKey(game)), NumberStyles.Integer, CultureInfo.InvariantCulture, out var time) ? time : 0;

    private static void TrackStat(string what, int count) =>
        StatManager.TrackCount("ui_nav", "map", "xpromo_hud", what, CurrentPromoGame?.Id, GameProgressManager.GetLastUnlockedLevelName(), count);
}

using static Stage.Ui;

/// <summary>The way to the starter pack, with the time that is left. It is there only while one is offered.</summary>
public class StarterPackHUD : Component
{
    private SceneObject _button = null!;
    private Label Title = null!;

    public static Element Layout() => new Element("StarterPack", static box => (box.FixedWidth, box.FixedHeight) = (84, 96))
        .Add<StarterPackHUD>()
        .With<StarterPackHUD>(static hud =>
            hud._button = Press("square-white", Icon("parcel-2", 58), 72).Named("StarterPackButton").OnClick(Open)
                .Over(.5f, 1, Chip("white", " ").With<Label>(title => hud.Title = title), 0, 2).Build(hud.Object.AddChild("Place")));

    /// <summary>Empty for the pack that stays.</summary>
    internal static string TimeLeft =>
        StarterPackHelper.interstitialType == StarterPackHelper.TIMED ? JXTime.SecondsAsFormattedString(StarterPackHelper.GetTimeLeftForLimited(), 1) : "";

    public static void Open()
    {
        StatManager.TrackCount("ui_nav", "map", "starter_pack", "click", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
        if (GameHelper.OnPurchaseOrSpend("StarterPack", "", -1)) ModalDialog.DoModalOnce<StarterPackDialog>("hud");
    }

    protected override void OnFirstRun() => CallEvery(0, 1, UpdateLook);

    private void UpdateLook()
    {
        _button.IsActive = StarterPackHelper.ShouldShowStarterPack();
        if (!_button.IsActive) return;
        Title.Text = TimeLeft is { Length: > 0 } time ? time : QLoc.T2("Dialogs", "StarterPack_HUDTitle");
    }
}

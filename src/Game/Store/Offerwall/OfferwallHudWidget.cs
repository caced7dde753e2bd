using static Stage.Ui;

/// <summary>The way to the offer wall at home. It is there only while there is something behind it.</summary>
public sealed class OfferwallHudWidget : Component
{
    private SceneObject _button = null!;

    /// <summary>It takes the place of the day's clips.</summary>
    public static bool IsWanted => TapjoyOfferwallManager.Instance.OrNull() is { IsHudPlacementEnabledAndAvailable: true };

    public static Element Layout() => new Element("Offerwall", static box => (box.FixedWidth, box.FixedHeight) = (84, 96))
        .Add<OfferwallHudWidget>()
        .With<OfferwallHudWidget>(static hud =>
            hud._button = Press("square-white", Icon("coins-pouch", 54), 72).Named("OfferwallButton").OnClick(OnOfferwallHudPressed)
                .Over(.5f, 1, Chip("white", QLoc.T2("Dialogs", "Offerwall_Earn")), 0, 2).Build(hud.Object.AddChild("Place")));

    public static void OnOfferwallHudPressed()
    {
        if (TapjoyOfferwallManager.Instance.OrNull() is not { } manager) return;
        StatManager.TrackCount("offerwall", "hud", "offerwall_option_click", 1);
        if (Packages.IsOnline) manager.ShowOfferwallFromHud();
        else ModalDialog.DoModal<OfflineDialog>();
    }

    protected override void OnFirstRun()
    {
        _button.IsActive = false;
        CallEvery(0, 1, UpdateLook);
    }

    private void UpdateLook()
    {
        if (_button.IsActive == IsWanted) return;
        _button.IsActive = IsWanted;
        if (IsWanted) StatManager.TrackCount("offerwall", "hud", "offerwall_option_eligibility", "display", 1);
        GameNotifications.RaiseRewardAdsRefreshed();
    }
}

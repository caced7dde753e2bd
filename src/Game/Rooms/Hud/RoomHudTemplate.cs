using static Stage.Ui;

/// <summary>What lies over a room: above what the player owns, in the corner the settings, below the way to the levels.</summary>
[TemplateBook]
internal static class RoomHudTemplate
{
    public const string Path = "UITemplateFolder/RoomHud";

    public static void Register() => Templates.Add(Path, Build);

    private static void Build(SceneObject root)
    {
        root.Add<JXHud>();
        root.Add<Panel>();
        var hud = root.Add<RoomHudController>();
        var purses = Row(24, LivesWidget.Layout().With<LivesWidget>(hud._hudWidgets.Add),
            CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin").With<CurrencyWidget>(hud._hudWidgets.Add),
            CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetSoftCostCurrencyName(), "star", 112));
        hud.TopLeft = ScreenCorner.Build(root, "Above", new(0, 1), purses.Shape(static box => box.Pivot = Pivot.TopLeft), new(0, 120), new(22, -18));
        hud.TopRight = ScreenCorner.Build(root, "Corner", new(1, 1), GameSettingsButton.Layout(), new(0, 160), new(-56, -54));
        ScreenCorner.Build(root, "Play", new(1, 0), Button("green", QLoc.T("Dialogs", "Play"), 250, 88).Named("Play").OnClick(RoomHudController.OnGotoGame)
            .With<Button>(static button => button.IsDefault = true).With<Label>(label => hud.CurrLevelLabel = label), new(0, -200), new(-154, 72));
    }
}

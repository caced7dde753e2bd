using static Stage.Ui;

/// <summary>What lies over the map: what the player owns above, the region and the way to its neighbours, and the way to the levels.</summary>
[TemplateBook]
internal static class MapHudTemplate
{
    public const string Path = "UITemplateFolder/MapHud";

    public static void Register() => Templates.Add(Path, Build);

    private static void Build(SceneObject root)
    {
        root.Add<JXHud>();
        root.Add<MapHUD>();
        root.Add<Panel>();
        var hud = root.Add<MapHudController>();
        Side(root, "Above", new(0, 1), Row(24, Purses(hud)).Shape(static box => box.Pivot = Pivot.TopLeft), new(0, 120), new(22, -18));
        Side(root, "Region", new(.5f, 1), Row(38,
            Press("round-white", Mark("arrow-left", 28, TextStyle.Ink), 54).Named("Previous").OnClick(MapHudController.OnButtonLeftArrow).With<Button>(button => hud.LeftArrow = button),
            Ribbon("rose", "", 48).With<Label>(label => hud.RegionLabel = label),
            Press("round-white", Mark("arrow-right", 28, TextStyle.Ink), 54).Named("Next").OnClick(MapHudController.OnButtonRightArrow).With<Button>(button => hud.RightArrow = button)),
            new(0, 160), new(0, -104));
        Side(root, "Corner", new(1, 1), GameSettingsButton.Layout(), new(0, 160), new(-56, -54));
        Side(root, "Play", new(1, 0), Button("green", QLoc.T("Dialogs", "Play"), 250, 88).Named("Play").OnClick(MapHudController.OnButton_Play)
            .With<Button>(button => (button.IsDefault, hud.UIPlayButton) = (true, button)).With<Label>(label => hud.PlayButtonLabel = label), new(0, -200), new(-154, 72));
    }

    private static Element[] Purses(MapHudController hud) =>
        [LivesWidget.Layout().With<LivesWidget>(lives => hud.LivesWidget = lives), CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"),
            CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetSoftCostCurrencyName(), "star", 112)];

    /// <summary>A part that leaves the screen when others need the room.</summary>
    private static void Side(SceneObject root, string name, Vector2 corner, Element content, Vector2 away, Vector2 offset)
    {
        var place = root.AddChild(name);
        place.Add<ScreenCorner>(side => (side.Corner, side.Offset) = (corner, offset));
        var (home, gone) = (place.AddChild("Home"), place.AddChild("Away", thing => thing.LocalPosition = new(away, 0)));
        var slide = place.AddChild("Slide");
        foreach (var type in (HUDTweenType[])[HUDTweenType.disperse, HUDTweenType.UILevelNodes])
            slide.Add<HUDTween>(tween => (tween.type, tween.defaultPosition, tween.deployPosition, tween.isPositionLocal, tween.deployEase) = (type, home, gone, true, Ease.InBack));
        content.Build(slide);
    }
}

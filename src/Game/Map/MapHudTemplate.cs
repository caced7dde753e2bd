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
        root.Add<OneCall>();
        var hud = root.Add<MapHudController>();
        root.AddChild("Page").Add<PictureWidget>().Object.Add<RegionPage>();
        root.AddChild("SwipeBar").Add<FlatWidget>(static edge => (edge.Color, edge.Width) = (Color.Hex("F7ECD6"), 9)).Object.Add<MapSwipeBar>();
        ScreenCorner.Build(root, "Above", new(0, 1), Row(24, Purses(hud)).Shape(static box => box.Pivot = Pivot.TopLeft), new(0, 120), new(22, -18));
        ScreenCorner.Build(root, "Region", new(.5f, 1), Row(38,
            Press("round-white", Mark("arrow-left", 28, TextStyle.Ink), 54)
                .Named("Previous")
                .OnClick(MapHudController.OnButtonLeftArrow)
                .With<Button>(button => hud.LeftArrow = button),
            Ribbon("rose", "", 48).With<Label>(label => hud.RegionLabel = label),
            Press("round-white", Mark("arrow-right", 28, TextStyle.Ink), 54)
                .Named("Next")
                .OnClick(MapHudController.OnButtonRightArrow)
                .With<Button>(button => hud.RightArrow = button)),
            new(0, 160), new(0, -104));
        ScreenCorner.Build(root, "Corner", new(1, 1), GameSettingsButton.Layout(), new(0, 160), new(-56, -54));
        ScreenCorner.Build(root, "Friends", new(1, 1), FriendsHud.Layout(56), new(0, 160), new(-132, -54));
        ScreenCorner.Build(root, "Letters", new(1, 1), Mailbox.Layout(56), new(0, 160), new(-204, -54));
        ScreenCorner.Build(root, "Aside", new(1, 1), Column(
            12,
            Press("round-white", Icon("letter", 34), 58)
                .Named("Message")
                .Add<TooltipShower>(static words => words.Key = "TabbedHUD_MenuMOTD")
                .OnClick(MOTDState.Open)
                .Add<MOTDButtonUpdater>(),
            Press("round-white", Icon("painting", 34), 58)
                .Named("Story")
                .Add<TooltipShower>(static words => words.Key = "MapHUD_Story")
                .OnClick(MapHudController.DoCompletedVignette)
                .Do(story => hud.StoryButton = story),
            WatchToEarnDailyDiamondWidget.Layout()).Shape(static box => box.Pivot = Pivot.Top), new(160, 0), new(-56, -95));
        var home = ScreenCorner.Build(root, "Home",
            new(1, 0),
            HomeBadge.Layout(),
            new(0, -200),
            new(-330, 54), // below the levels
            HUDTweenType.disperseKeepTopHUDs);
        // The last stone lies beside them, the others above.
        ScreenCorner.GrowInwards(ScreenCorner.Build(root, "Play", new(1, 0), Button("green", "", 250, 80).Named("Play").OnClick(MapHudController.OnButton_Play)
            .With<Button>(button => (button.IsDefault, hud.UIPlayButton) = (true, button))
            .With<Label>(label => hud.PlayLabel = label)
            .Shape(static box => box.MostWidth = 290), new(0, -200), new(-154, 58), HUDTweenType.disperseKeepTopHUDs),
            250, home);
        ScreenCorner.Build(root, "Locked", new(1, 0), Button("white", "", 250, 72, "lock").Named("Locked").OnClick(MapHudController.OnButton_Locked)
            .With<Button>(button => hud.LockedButton = button).With<Label>(label => hud.LockedLabel = label), new(0, -200), new(-154, 58),
            HUDTweenType.disperseKeepTopHUDs);
        TabbedPanelTemplate.Build(root);
        ScreenCorner.Build(root, "Wait", new(.5f, .5f), DialogWords.Spinner(90).Do(spinner => hud.LoadingSpinner = spinner), Vector2.Zero, Vector2.Zero);
    }

    private static Element[] Purses(MapHudController hud) =>
        [
            LivesWidget.Layout().With<LivesWidget>(lives => hud.LivesWidget = lives),
            CurrencyWidget.PurseWithStore(GameProtoDatabase.GetHardCostCurrencyName(), "coin").With<CurrencyWidget>(hud.CurrencyWidgets.Add),
            CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetSoftCostCurrencyName(), "star", 112).With<CurrencyWidget>(hud.CurrencyWidgets.Add)];
}

using static Stage.Ui;

/// <summary>The sheet that slides in at the left of the map, with the journey and the menu.</summary>
internal static class TabbedPanelTemplate
{
    private const float Height = 690;
    private const float Tab = 62;
    private const int AboveHud = 3;

    public static void Build(SceneObject hud)
    {
        var scrim = hud.AddChild("PanelScrim");
        scrim.Add<FlatWidget>(static dark => (dark.Color, dark.Width, dark.Height) = (new(.18f, .165f, .337f, .5f), 4000, 3000));
        scrim.Add<HitArea>(static area => area.Size = new(4000, 3000, 0));
        scrim.IsActive = false;
        var edge = hud.AddChild("PanelEdge");
        edge.Add<Panel>(static above => above.Depth = AboveHud);
        edge.Add<ScreenCorner>(static corner => corner.Corner = new(0, .5f));
        var sheet = edge.AddChild("TabbedPanel", static sheet => sheet.LocalPosition = new(-ChapterPanelController.Width / 2 - 20, 0, 0));
        var panel = sheet.Add<TabbedPanel>(panel =>
        {
            (panel.scrimBackground, panel.landscapeAdjustFactor) = (scrim, 1);
            (panel.slideInX, panel.slideOutX) = (ChapterPanelController.Width / 2 - 6, -ChapterPanelController.Width / 2 - 20);
        });
        scrim.Add<UiEvents>(events => events.Clicked += panel.OnClickBackground);
        Frame("panel-large", 0, 0, Space(0)).Shape(static box => (box.FixedWidth, box.FixedHeight) = (ChapterPanelController.Width, Height)).Add<HitArea>()
            .Over(.5f, 0, Ribbon("teal", "", 40).With<Label>(title => panel.panelTitle = title), 0, 30).Build(sheet);
        sheet.Add<ChapterPanelController>();
        sheet.Add<MainMenuPanelController>();
        AddTab(150, Press("round-white", Icon("map-pin", 42), Tab).Named("Journey").OnClick(panel.OnTabChapter));
        AddTab(72,
            Press("round-white", Mark("menu", 28, TextStyle.Ink), Tab)
                .Named("MainMenu")
                .OnClick(panel.OnTabMainMenu)
                .Over(1, 0, MainMenuBadge.Layout(), -8, 8));

        void AddTab(float height, Element button)
        {
            var tab = button.Build(sheet);
            tab.LocalPosition = new(ChapterPanelController.Width / 2 + 64, height, 0);
            panel.TabbedHudButtons.Add(tab);
        }
    }
}

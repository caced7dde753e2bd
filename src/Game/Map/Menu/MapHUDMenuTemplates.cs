using static Stage.Ui;

/// <summary>The menu's sheet of paper with its tabs. The chosen tab lies above the sheet, of which it is a part, the others behind it.</summary>
[TemplateBook]
internal static class MapHUDMenuTemplates
{
    private const int Behind = 9;
    private const int InFront = 11;

    private static bool _isMadeUpright;

    /// <summary>In an upright window what usually stands side by side stands below each other, and all of it is larger.</summary>
    public static bool IsUpright => Screen.Aspect < 1;

    /// <summary>The tabs, which are kept, were made for another window.</summary>
    public static bool HasTurned => _isMadeUpright != IsUpright;

    private static float TabWidth => IsUpright ? 138 : 196;

    /// <summary>The sheet, seen from the middle of the screen.</summary>
    private static Rect Sheet => IsUpright ? Rect.Around(new(0, -40), new(640, 1010)) : Rect.Around(new(0, -40), new(980, 536));

    public static Element Halves(float gap, Element one, Element other) => IsUpright ? Column(gap, one, other) : Row(gap, one, other);

    public static void Register()
    {
        Templates.Add("UITemplateFolder/MapHUDMenuScrim", BuildScrim);
        Templates.Add("UITemplateFolder/MapHUDMenu", static menu =>
            menu.Add<UIStateOrientationController>(static screen => screen.LandscapeTemplate = new Template("Menu", BuildSheet)));
    }

    private static SceneObject Fitting(SceneObject root) =>
        root.AddChild("Fit", static fit => fit.Add<MenuFitsScreen>(static all =>
            (all.Size, all.Most) = (Sheet.Size + new Vector2(60, 140), IsUpright ? 2 : 1)));

    private static AnimatorTable Motion(string part) => new AnimatorTable(
            new("Away", new Clip("Away", .01f).Scale(part, (0, .85f)).Fade(part, (0, 0))),
            new("Coming", new Clip("Coming", .28f).Between(Ease.OutBack).Scale(part, (0, .85f), (.28f, 1)).Fade(part, (0, 0), (.12f, 1)), "There"),
            new("There"),
            new("Going", new Clip("Going", .16f).Scale(part, (0, 1), (.16f, .92f)).Fade(part, (0, 1), (.16f, 0))))
        .On("Intro", "Coming").On("Outro", "Going");

    private static void BuildScrim(SceneObject root)
    {
        _isMadeUpright = IsUpright;
        var scrim = root.Add<MapHUDMenuScrim>();
        root.AddChild("Shade", shade =>
        {
            shade.Add<Panel>(static panel => panel.Depth = Behind);
            scrim.ScrimSprite = shade.Add<Veil>();
            shade.Add<HitArea>(static area => area.Size = new(4000, 4000, 0));
            shade.Add<ScrimCover>(cover => cover.Scrim = scrim);
        });
        var tabs = Fitting(root).AddChild("Tabs");
        scrim.TasksTab = Tab(tabs, 0, "Tasks", Icon("plan", 40), scrim.OnTasksTabPressed);
        scrim.ChapterTab = Tab(tabs, 1, "Chapters", HousePictures.Thing("armchair-buttoned", 42, 42), scrim.OnChapterTabPressed);
        scrim.SocialTab = Tab(tabs, 2, "Social", Icon("friends", 40), scrim.OnSocialTabPressed);
        scrim.SettingsTab = Tab(tabs, 3, "Settings", Mark("gear", 28, TextStyle.SoftInk), scrim.OnSettingsTabPressed);
        scrim.TasksNotificationParent = Over(tabs, "Badge", TabMiddle(0) + TabWidth / 2 - 20,
            Sheet.Top + 50,
            Badge("1").With<Label>(label => scrim.TasksNotificationLabel = label));
        scrim.SocialNotificationParent = Over(tabs, "News", TabMiddle(2) + TabWidth / 2 - 20,
            Sheet.Top + 50,
            Badge("1").With<Label>(label => scrim.SocialNotificationLabel = label));
        Over(tabs, "Close", Sheet.Right - 8, Sheet.Top - 10, Close().OnClick(scrim.OnCloseButtonPressed));
        root.Add<Animator>(static animator => animator.Table = Motion("Fit/Tabs"));
    }

    private static float TabMiddle(int place) => Sheet.Left + 40 + place * (TabWidth + 8) + TabWidth / 2;

    private static JXTab Tab(SceneObject tabs, int place, string name, Element icon, Action pressed)
    {
        var words = QLoc.T("Dialogs", $"MapHUD_{name}_Tab");
        var tab = tabs.AddChild(name, tab => tab.LocalPosition = new(TabMiddle(place), Sheet.Top, 0));
        var look = tab.Add<JXTab>();
        look.InactiveTab = Look("tab", 52, 18, Behind, TextStyle.Body with { Color = TextStyle.SoftInk });
        look.ActiveTab = Look("tab-chosen", 66, 23, InFront, TextStyle.Body);
        look.IsActive = false;
        return look;

        SceneObject Look(string picture, float height, float up, int depth, TextStyle style) =>
            Frame(picture, 0, 0, IsUpright ? Text(words, style.Sized(17)) : Row(10, icon, Text(words, style)))
            .Shape(box => (box.FixedWidth, box.FixedHeight, box.Lift) = (TabWidth, height, 0)).Named(picture).AsButton()
            .OnClick(pressed).Add<Panel>(panel => panel.Depth = depth).Do(made => made.LocalPosition = new(0, up, 0)).Build(tab);
    }

    private static SceneObject Over(SceneObject parent, string name, float x, float y, Element what) => parent.AddChild(name, place =>
    {
        place.LocalPosition = new(x, y, 0);
        place.Add<Panel>(static panel => panel.Depth = InFront + 1);
        what.Build(place);
    });

    private static void BuildSheet(SceneObject root)
    {
        root.Add<Animator>(static animator => animator.Table = Motion("Fit/Sheet"));
        var sheet = Fitting(root).AddChild("Sheet", static sheet => sheet.Add<FadeGroup>());
        var view = sheet.Add<MapHUDMenuView>();
        sheet.AddChild("Paper", static paper =>
        {
            paper.LocalPosition = new(Sheet.Center, 0);
            paper.Add<PictureWidget>(static widget => (widget.PictureName, widget.Width, widget.Height) = ("panel-large", Sheet.Width, Sheet.Height));
            paper.Add<HitArea>();
        });
        view.TasksTab = Panel(sheet, "Tasks", TaskCards.Tab);
        view.ChapterMapTab = Panel(sheet, "Chapters", MapHUDMenuChapterTab.Layout);
        view.SocialTab = Panel(sheet, "Social", MapHUDMenuSocialTab.Layout);
        view.SettingsTab = Panel(sheet, "Settings", MapHUDMenuSettingsTab.Layout);
        Over(sheet, "Map", IsUpright ? Sheet.Center.X : Sheet.Right - 76, IsUpright ? Sheet.Bottom : Sheet.Top + 34,
            Press("round-white", Icon("home-map", 36), 58).Named("MapButton").OnClick(view.OnMapButtonPressed));
    }

    /// <summary>Built when the tab is opened for the first time.</summary>
    private static JXTab Panel(SceneObject sheet, string name, Func<Element> layout) => sheet.AddChild(name, panel =>
    {
        panel.LocalPosition = new(Sheet.Center, 0);
        panel.Add<JXTab>(tab =>
        {
            tab.ActiveTab = layout().Build(panel);
            tab.IsActive = false;
        });
    }).Get<JXTab>()!;
}

using Orvane.Qkit.Services.Common;
using static Stage.Ui;

/// <summary>The title: Marzel before his house in the orchard, his name above, and the way into the game.</summary>
[TemplateBook]
public static class LandingTemplates
{
    /// <summary>Doors ask for it by this name.</summary>
    public const string LandingHud = "UITemplateFolder/LandingHud";

    /// <summary>The loading screen has it in the same place.</summary>
    public static readonly Vector3 WordMarkPlace = new(5, 149, 0);

    private static readonly Vector2 _picture = new(1280, 720);
    private static readonly Color _shade = Color.Hex("3A3560").Fade(.85f);

    public static void Register() => Templates.Add(LandingHud, Build);

    private static void Build(SceneObject root)
    {
        root.Add<JXHud>();
        root.Add<Panel>();
        var scene = root.AddChild("Scene");
        var fair = root.AddChild("Fair");
        root.Add<LandingPageViewModel>();
        root.Add<LandingPageHelper>(helper => (helper.StandardArt, helper.EventArt) = (scene, fair));
        BuildScene(scene);
        BuildPainting(fair, "fair-street-level");
        BuildName(fair);
        fair.IsActive = false;
        root.Add<MainMenuHudController>(menu =>
        {
            menu.LoadingTransitionTemplate1 = Templates.Find("UITemplateFolder/LoadingTransitionStatic");
            menu.LoadingTransitionTemplate2 = Templates.Find("UITemplateFolder/LoadingTransitionAnimated");
            menu.LoadingTransitionTemplate3 = Templates.Find("UITemplateFolder/LoadingTransitionBlack");
            // In an upright window below Marzel, not before him.
            menu.MainHUD = root.AddChild("MainHUD", static hud =>
                hud.Add<ScreenCorner>(static place => (place.Corner, place.Offset) = (new(.5f, 0), new(0, _picture.Y / 2))));
            menu.DLCHUD = root.AddChild("DLCHUD", static hud => hud.LocalPosition = new(0, -250, 0));
            BuildButtons(menu.MainHUD, menu);
            BuildContentCheck(menu.DLCHUD, menu);
            Frame("pill", 26, 8, Text("", TextStyle.Body).With<Label>(label => menu.InfoText = label)).Build(root).LocalPosition = new(0, -328, 0);
            GameSettingsButton.Layout()
                .Build(
                    root.AddChild("Corner", static corner =>
                        corner.Add<ScreenCorner>(static place => (place.Corner, place.Offset) = (new(1, 1), new(-56, -54)))));
        });
    }

    public static Element WordMark() => Icon("word-mark", 312);

    private static void BuildScene(SceneObject scene)
    {
        BuildPainting(scene, "title")
            .Add<UISpriteBinder>(static painting => (painting.bindEvents, painting.bindProperty) = (BindEvents.Start, nameof(LandingPageViewModel.Background)));
        BuildName(scene);
        Icon("harvest", 118).Build(Stand(scene, "Basket", 160, -318, 130)).LocalPosition = new(0, 48, 0);
        AddFigure(scene, "marzel", 296, -304, 330, 220);
        AddFigure(scene, "quince", -160, -308, 150, 130);
    }

    private static SceneObject BuildPainting(SceneObject scene, string picture) =>
        Icon(picture, _picture.Y).Named("Background").Do(static o => o.Add<CoversScreen>(static cover => cover.Size = _picture)).Build(scene);

    private static void BuildName(SceneObject scene)
    {
        WordMark().Named("Name").Do(static name => name.Add<Animator>(static animator => animator.Table = new AnimatorTable(
            new AnimatorState(
                "Floating", new Clip("Floating", 5, true).Move("", (0, 0, 0), (2.5f, 0, 7), (5, 0, 0)).Turn("", (0, -.4f), (2.5f, .4f), (5, -.4f))))))
            .Build(scene).LocalPosition = WordMarkPlace;
        Icon("", 50)
            .Named("Line")
            .ShowsPicture(nameof(LandingPageViewModel.LocaleSprite))
            .ShownIf(nameof(LandingPageViewModel.HasLocaleSprite))
            .Build(scene).LocalPosition =
            WordMarkPlace - new Vector3(0, 175, 0);
    }

    /// <summary>A spot on the grass with a shadow, so far from an edge of the window.</summary>
    private static SceneObject Stand(SceneObject scene, string name, float fromEdge, float height, float shadow) => scene.AddChild(name, thing =>
    {
        thing.LocalPosition = new(0, height, 0);
        thing.Add<StandsAtEdge>(place => place.Distance = fromEdge);
        thing.AddChild("Shadow")
            .Add<PictureWidget>(shade => (shade.PictureName, shade.Width, shade.Height, shade.Color) = ("SoftLight", shadow, shadow * .2f, _shade));
    });

    private static void AddFigure(SceneObject scene, string name, float fromEdge, float height, float size, float shadow) => Stand(
        scene, name, fromEdge, height, shadow)
        .AddChild("Figure", thing =>
        {
            thing.Add<FigureWidget>(figure =>
            {
                (figure.Figure, figure.Pivot, figure.Height) = (name, Pivot.Bottom, size);
                if (figure.Puppet is { } puppet) puppet.FacesLeft = fromEdge < 0;
            });
            thing.Add<TitleFigure>();
        });

    private static void BuildButtons(SceneObject hud, MainMenuHudController menu)
    {
        menu.PlayButton = Speaks(Button("green", "", 264, 88), static () => QLoc.T("Dialogs", "Play")).Named("Play").OnClick(menu.OnButton_LevelSelect)
            .With<Button>(static play => play.IsDefault = true).Do(static o => (o.LocalPosition, o.IsActive) = (new(0, -250, 0), false)).Build(hud);
        menu.ConnectButton = Press("round-white", Icon("friends", 42), 66)
            .Named("Circle")
            .OnClick(MainMenuHudController.OnButtonFb)
            .Do(static o => (o.LocalPosition, o.IsActive) = (new(196, -252, 0), false))
            .Build(hud);
        var notice = Frame("panel-medium", 34, 26, Column(
            16,
            Speaks(Text("").Sized(380), LegalNotice),
            Speaks(Button("green", "", 220, 72), static () => QLoc.T("Dialogs", "Play")).Named("Accept").OnClick(menu.OnButton_OnTOSPPAceept)
                .With<Button>(static accept => accept.IsDefault = true),
            Row(28, Link("GameSettings_Terms", static () => QLocManager.ToSURL), Link("GameSettings_Privacy", static () => QLocManager.PrivacyPolicyURL))))
            .Named("Notice")
            .Shape(static box => box.Pivot = Pivot.Bottom).Do(static o => (o.LocalPosition, o.IsActive) = (new(0, -350, 0), false)).Build(hud);
        hud.Add<Animator>(animator => animator.Table = Motions(notice.Name, menu.PlayButton.Name));

        // The language can be chosen here, before anything is agreed to.
        Element Speaks(Element element, Func<string> text) => element.Do(built => menu.Says(built.Get<Label>() ?? built.GetBelow<Label>(true)!, text));
        Element Link(string name, Func<string> address) => Speaks(
            Text("", TextStyle.Note).AsButton().Named(name).OnClick(() => WebViewDialog.Open(address(), "legal_notice")),
            () => $"[u]{QLoc.T("Dialogs", name)}[/u]");
    }

    private static string LegalNotice() => OrvaneServicesUrls.Server is { } server
        ? QLoc.T2("Dialogs", "LegalNotice_Server", "server", new Uri(server).Authority)
        : QLoc.T("Dialogs", "LegalNotice_Body");

    private static AnimatorTable Motions(string notice, string play) => new AnimatorTable(
        new("Waiting"),
        new("Notice", new Clip("Legal_Notice_On", .45f).Switch(notice, (0, true)).Between(Ease.OutBack).Scale(notice, (0, .3f), (.45f, 1))),
        new(
            MainMenuHudController.LegalOutAnimName,
            new Clip(MainMenuHudController.LegalOutAnimName, .25f).Scale(notice, (0, 1), (.25f, .01f)).Switch(notice, (.24f, false))),
        new("Coming", new Clip("ButtonsOff_to_On", .5f).Between(Ease.OutBack).Scale(play, (0, .2f), (.5f, 1)), "Inviting"),
        new("Inviting", new Clip("Inviting", 2.4f, true).Scale(play, (0, 1), (1.2f, 1.035f), (2.4f, 1))),
        new(
            MainMenuHudController.PlayOutAnimName,
            new Clip(MainMenuHudController.PlayOutAnimName, .3f).Between(Ease.InBack).Scale(play, (0, 1), (.3f, .01f)).Switch(play, (.29f, false))))
        .On("Legal_Notice_On", "Notice")
        .On(MainMenuHudController.LegalOutAnimName, MainMenuHudController.LegalOutAnimName)
        .On("ButtonsOff_to_On", "Coming")
        .On(MainMenuHudController.PlayOutAnimName, MainMenuHudController.PlayOutAnimName);

    private static void BuildContentCheck(SceneObject hud, MainMenuHudController menu)
    {
        menu.Spinner = Icon("windmill", 74).Named("Spinner").Do(static o => o.Add<Animator>(static animator => animator.Table = new AnimatorTable(
            new AnimatorState("Turning", new Clip("Turning", 1.6f, true).Between(Ease.Linear).Turn("", (0, 0), (1.6f, -360)))))).Build(hud);
        Bar("green", 0, 360, 26).With<ProgressBar>(bar => menu.ProgressBar1 = bar).Build(hud);
        Text("", TextStyle.Figure).With<Label>(label => menu.ProgressText1 = label).Do(static o => o.LocalPosition = new(0, 34, 0)).Build(hud);
    }
}

/*
 * Registers a scene that holds what the advertisement menu works with. Register only files Build
 * under a name; when it runs, Build loads the data and texts, then makes the screens, the ad
 * engine's template and at last the menu, which it opens at once.
 */
using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>The scene "Advertisements", for those who make the game: nothing in it leads there. It has the menu, and not much of the game.</summary>
[TemplateBook]
internal static class AdDebugScene
{
    public static void Register() => Scenes.Add("Advertisements", Build);

    private static void Build()
    {
        GameProtoDatabase.AddPackagedFiles();
        var managers = new SceneObject("Managers");
        managers.Add<GameProtoDatabase>().Load();
        JXGlobals.Register(managers);
        QLocManager.LoadBootTexts();
        var screens = UiRoot.Create().Object.AddChild("UIManager").Add<JXUIManager>();
        screens.HudCamera.Background = Color.Hex("6F9F98");
        Templates.Build("AdEngine", static engine => engine.Add<QADEManager>(static ads =>
        {
            ads.AppID = OrvaneConstants.AppId;
            // One chained assignment turns all five switches on.
            ads.DevelopmentModeEnabled =
                ads.AdaptiveBannerRotateEnabled = ads.BannerHiddenLoadEnabled = ads.ContinueLoadingI12Enabled = ads.NetworksTestModeEnabled = true;
        }));
        var menu = QADEUIManager.Build(screens.Object);
        // Built after the menu, because it needs its ShowMenu, but index 0 puts it ahead of its
        // siblings.
        Button("green", "Open the menu", 240, 64).Named("Open").OnClick(menu.ShowMenu).Build(screens.Object).SiblingIndex = 0;
        new SceneObject("Start").Add<TestDemo>();
        menu.ShowMenu();
    }
}

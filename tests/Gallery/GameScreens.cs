using Stage;

namespace Gallery;

/// <summary>Screens of the game without the game behind them.</summary>
[TemplateBook]
internal static class GameScreens
{
    public static void Register()
    {
        Scenes.Add("Opening", static () => // once for each player: it wants a new --folder
        {
            FirstTimeIntro.IsWanted = true;
            Scenes.Load(JXBootstrap.Scene);
        });
        Scenes.Add("Stuck", static () => LoadingScreenController.Create().ShowTechnicalDifficultiesElements(true, true, null)); // newer content may be to blame
        Scenes.Add("Title", () =>
        {
            Open(LandingTemplates.LandingHud);
            JXEngineNotifications.RaiseGameDidLoad();
        });
    }

    private static SceneObject Open(string template)
    {
        var managers = new SceneObject("Managers");
        managers.Add<QLocManager>();
        return Templates.Copy(template, UiRoot.Create().Object);
    }
}

/// <summary>The scenes with which the game begins.</summary>
[TemplateBook]
internal static class BootScenes
{
    public static void Register()
    {
        Scenes.Add(JXBootstrap.Scene, () => new SceneObject("Bootstrap").Add<JXBootstrap>(static boot =>
            boot.FirstTimeLoadingTemplate = FirstTimeIntro.IsWanted ? Templates.Find(FirstTimeIntro.Path) : null));
        Scenes.Add(JXBootstrap.GlobalScene, GlobalScene.Build);
        Scenes.Add(LevelStage.SceneName, LevelStage.Build);
    }
}

using System.Collections;
using MarzelMatch.DLC;

/// <summary>A developer's way into a level, past the title and the map: the scene "Level" wakes the managers and opens the level that was asked for.</summary>
public sealed class LevelStage : Component
{
    public const string SceneName = "Level";

    /// <summary>The level to play: its number, the name of its script, or a file.</summary>
    public static string ScriptName { get; set; } = "level_001";

    /// <summary>The seed of its chance; below 0 it is the level's own.</summary>
    public static int Seed { get; set; } = -1;

    public static void Build() => new SceneObject("Level").Add<LevelStage>();

    protected override void OnCreated()
    {
        JXGlobals.SetStartTime();
        PicturesAhead.BringTitle(); // its screens wake, too
        PicturesAhead.BringLevel(null);
        StartRoutine(Open());
    }

    private static IEnumerator Open()
    {
        yield return DLCCoordinatorBase.Startup(null, BuildInfo.Current);
        Scenes.LoadBeside(JXBootstrap.GlobalScene);
        while (!JXBootstrap.LoadComplete) yield return null;
        if (File.Exists(ScriptName)) GameTuningManager.Instance.OrNull()?.SetLevel(ScriptName, File.ReadAllText(ScriptName));
        if (DevLoadingManager.GetLevelFromName(ScriptName)?.scriptName is { } numbered) ScriptName = numbered;
        if (GameTuningManager.Instance.OrNull()?.GetLevel(ScriptName) == null) throw new ArgumentException($"There is no level {ScriptName}.");
        var level = DevLoadingManager.GetLevelFromScriptName(ScriptName)
            ?? new ProtoArcadeLevel { name = Path.GetFileNameWithoutExtension(ScriptName), scriptName = ScriptName };
        var transitions = TransitionManager.Instance!;
        transitions.LevelLoadParameters.SetLevel(level, Seed);
        foreach (var door in (SceneObject?[])[transitions.StaticLoadingTransition, transitions.AnimatedLoadingTransition, transitions.BlackLoadingTransition])
            door.OrNull()?.Get<LoadingTransitionController>()?.DoDoorAnim(
                false, LoadingTransitionController.TransitionStage.NA, MapRegionManager.TransitionType.None, null, null);
        SceneTransitionManager.Instance!.SceneUnloadTransitionLoad(
            MainState.SCENE_TYPE, LoadingTransitionController.TransitionStage.NA, "Game", null, TransitionManager.LoadingScreen.Static, true);
    }
}

using System.Collections;
using TransitionStage = LoadingTransitionController.TransitionStage;

/// <summary>
/// Exchanges whole scenes. They are grouped by a type of the caller's choice: what comes takes the place of what was there under the same
/// type, behind a closed door if there is one.
/// </summary>
public sealed class SceneTransitionManager : Component
{
    private readonly Dictionary<string, SceneGroup> currentlyLoadedScenes = [];

    private static SceneTransitionManager? _instance;

    /// <summary>The scenes of a type have gone; "" stands for all.</summary>
    public static event Action<string>? OnSceneUnload;

    public static SceneTransitionManager? Instance => _instance.OrNull();

    public static void RaiseSceneUnload(string sceneType) => OnSceneUnload?.Invoke(sceneType);

    public void AddSceneToGroupByType(string sceneType, string sceneName)
    {
        if (!currentlyLoadedScenes.TryGetValue(sceneType, out var group)) currentlyLoadedScenes[sceneType] = group = new SceneGroup();
        group.AddScene(sceneName);
    }

    public SceneGroup? GetSceneGroupByType(string sceneType) => currentlyLoadedScenes.GetValueOrDefault(sceneType);

    public void SceneUnloadTransitionLoad(
        string sceneType, TransitionStage transitionStage, string loadScene, Action? CompleteCallback, TransitionManager.LoadingScreen screenType, bool skipLoadingScreen)
    {
        var group = new SceneGroup();
        group.AddScene(loadScene);
        SceneUnloadTransitionLoad(sceneType, transitionStage, group, CompleteCallback, screenType, skipLoadingScreen);
    }

    public void SceneUnloadTransitionLoad(
        string sceneType, TransitionStage transitionStage, SceneGroup loadScenes, Action? CompleteCallback, TransitionManager.LoadingScreen screenType, bool skipLoadingScreen) =>
        BehindDoor(transitionStage, screenType, skipLoadingScreen, () => SceneUnloadFreeMemLoadAsync(sceneType, loadScenes, CompleteCallback, null));

    /// <summary>Runs something of the caller's between what goes and what comes.</summary>
    public void SceneUnloadTransitionRunCrLoad(
        string sceneType, TransitionStage transitionStage, SceneGroup loadScenes, Action? CompleteCallback, TransitionManager.LoadingScreen screenType, IEnumerator? CrToRun,
        int roomIndex, bool skipLoadingScreen) =>
        BehindDoor(transitionStage, screenType, skipLoadingScreen, () => SceneUnloadFreeMemLoadAsync(sceneType, loadScenes, CompleteCallback, CrToRun ?? OneFrame()));

    /// <summary>Takes the scenes of a type away, and what only they needed out of memory.</summary>
    public IEnumerator UnloadScene(string sceneType)
    {
        if (GetSceneGroupByType(sceneType) is not { HasScenes: true } group) yield break;
        currentlyLoadedScenes.Remove(sceneType);
        foreach (var scene in group.scenes!) Scenes.Unload(scene);
        yield return null; // their last calls are made at the end of this tick
        RaiseSceneUnload(sceneType);
        if (JXProtoDatabase.GetSetting("marzelmatch_asset_caching_enabled") == true) JXAssetManager.StartEvictingAsset((int)JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit, true);
    }

    public void UnloadAllScenes()
    {
        foreach (var group in currentlyLoadedScenes.Values)
            foreach (var scene in group.scenes ?? []) Scenes.Unload(scene);
        currentlyLoadedScenes.Clear();
        RaiseSceneUnload("");
    }

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        UnloadAllScenes();
        if (_instance == this) _instance = null;
    }

    /// <summary>The door closes first, where there is one; it opens by itself when the new scene is ready.</summary>
    private void BehindDoor(TransitionStage stage, TransitionManager.LoadingScreen screen, bool skipLoadingScreen, Func<IEnumerator> steps)
    {
        var door = skipLoadingScreen ? null : JXGlobals.GetManager<TransitionManager>()?.GetLoadingTransitionController(screen);
        if (door.Exists()) door.DoDoorAnim(true, stage, MapRegionManager.TransitionType.None, () => StartRoutine(steps()), null);
        else StartRoutine(steps());
    }

    private IEnumerator SceneUnloadFreeMemLoadAsync(string sceneType, SceneGroup group, Action? complete, IEnumerator? between)
    {
        yield return UnloadScene(sceneType);
        if (between != null) yield return between;
        List<SceneLoad> coming = [.. (group.scenes ?? []).Select(Scenes.LoadBeside)];
        foreach (var load in coming)
            while (!load.IsDone) yield return null;
        currentlyLoadedScenes[sceneType] = group;
        complete?.Invoke();
    }

    private static IEnumerator OneFrame()
    {
        yield return null;
    }
}

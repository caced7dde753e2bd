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

    public static void RaiseSceneUnload(string sceneType) => OnSceneUnload.Tell(sceneType);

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
        string sceneType, TransitionStage transitionStage, SceneGroup loadScenes, Action? CompleteCallback, TransitionManager.LoadingScreen screenType, bool skipLoadingScreen,
        Action? failed = null) => Exchange(sceneType, transitionStage, loadScenes, CompleteCallback, screenType, null, skipLoadingScreen, failed);

    /// <summary>Runs something of the caller's between what goes and what comes.</summary>
    public void SceneUnloadTransitionRunCrLoad(
        string sceneType, TransitionStage transitionStage, SceneGroup loadScenes, Action? CompleteCallback, TransitionManager.LoadingScreen screenType, IEnumerator? CrToRun,
        int roomIndex, bool skipLoadingScreen, Action? failed = null) =>
        Exchange(sceneType, transitionStage, loadScenes, CompleteCallback, screenType, CrToRun ?? OneFrame(), skipLoadingScreen, failed);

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

    /// <summary>
    /// The door closes first, where there is one; it opens by itself when the new scene is ready. What can't come at all isn't waited for, and
    /// nobody leaves for it. Whoever knows another way says so by what is called then; else the player can try again.
    /// </summary>
    private void Exchange(
        string sceneType, TransitionStage stage, SceneGroup group, Action? complete, TransitionManager.LoadingScreen screen, IEnumerator? between, bool skipLoadingScreen,
        Action? failed)
    {
        var door = JXGlobals.GetManager<TransitionManager>()?.GetLoadingTransitionController(screen);
        if (group.scenes?.Find(static scene => !Scenes.IsKnown(scene)) is { } missing)
        {
            StageLog.Error($"No scene is called {missing}: the game stays where it is");
            Apologize(failed);
        }
        else if (skipLoadingScreen || !door.Exists()) StartRoutine(SceneUnloadFreeMemLoadAsync(sceneType, group, complete, between, failed));
        else door.DoDoorAnim(true, stage, MapRegionManager.TransitionType.None, () => StartRoutine(SceneUnloadFreeMemLoadAsync(sceneType, group, complete, between, failed)), null);
    }

    private IEnumerator SceneUnloadFreeMemLoadAsync(string sceneType, SceneGroup group, Action? complete, IEnumerator? between, Action? failed)
    {
        yield return UnloadScene(sceneType);
        if (between != null) yield return between;
        List<SceneLoad> coming = [.. (group.scenes ?? []).Select(Scenes.LoadBeside)];
        foreach (var load in coming)
            while (!load.IsDone) yield return null;
        currentlyLoadedScenes[sceneType] = group;
        if (coming.TrueForAll(static load => load.Error == null)) complete?.Invoke();
        else if (failed != null) Apologize(failed);
        else Apologize(() => StartRoutine(SceneUnloadFreeMemLoadAsync(sceneType, group, complete, null, null)), true);
    }

    /// <summary>Nobody stands before a closed door for ever: it opens, and the player can try again.</summary>
    private static void Apologize(Action? then, bool isTryAgain = false)
    {
        JXGlobals.GetManager<TransitionManager>()?.OpenLoadingScreens();
        JXGenericDialog.OpenLocalized("Error", "Place_CannotBeShown", isTryAgain ? "PostLevelLose_Replay" : "OK", closeCallback: then);
    }

    private static IEnumerator OneFrame()
    {
        yield return null;
    }
}

using System.Collections;
using TransitionStage = LoadingTransitionController.TransitionStage;

/// <summary>
/// Exchanges whole scenes. They are grouped by a type of the caller's choice: what comes takes the place of what was there under the same
/// type, behind a closed door if there is one. Each exchange is one of the <see cref="Journeys"/>.
/// </summary>
public sealed class SceneTransitionManager : Component
{
    private readonly Dictionary<string, SceneGroup> currentlyLoadedScenes = [];

    /// <summary>Asked for, and not there yet.</summary>
    private readonly List<Exchange> _coming = [];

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
        string sceneType, TransitionStage transitionStage, string loadScene, Action? CompleteCallback, TransitionManager.LoadingScreen screenType,
        bool skipLoadingScreen)
    {
        var group = new SceneGroup();
        group.AddScene(loadScene);
        SceneUnloadTransitionLoad(sceneType, transitionStage, group, CompleteCallback, screenType, skipLoadingScreen);
    }

    public void SceneUnloadTransitionLoad(
        string sceneType, TransitionStage transitionStage, SceneGroup loadScenes, Action? CompleteCallback,
        TransitionManager.LoadingScreen screenType, bool skipLoadingScreen,
        Action? failed = null, Component? wisher = null) =>
        Begin(new(sceneType, transitionStage, screenType, skipLoadingScreen) { Group = loadScenes, Complete = CompleteCallback, Failed = failed }, wisher);

    /// <summary>Runs something of the caller's between what goes and what comes. It may open zones of the room that comes: they are built, too.</summary>
    public void SceneUnloadTransitionRunCrLoad(
        string sceneType, TransitionStage transitionStage, SceneGroup loadScenes, Action? CompleteCallback,
        TransitionManager.LoadingScreen screenType, IEnumerator? CrToRun,
        int roomIndex, bool skipLoadingScreen, Action? failed = null, Component? wisher = null) =>
        Begin(new(sceneType, transitionStage, screenType, skipLoadingScreen)
        {
            Group = loadScenes, Complete = CompleteCallback, Failed = failed, Between = CrToRun, RoomIndex = roomIndex,
        }, wisher);

    /// <summary>If that scene is on its way already, the caller hears when it has come, and need not ask for it again.</summary>
    public bool Join(string sceneType, string scene, Action? complete)
    {
        if (_coming is not [.., var last] || last.Type != sceneType || last.Group.scenes?.Contains(scene) != true) return false;
        last.Complete += complete;
        return true;
    }

    /// <summary>Takes the scenes of a type away, and what only they needed out of memory.</summary>
    public IEnumerator UnloadScene(string sceneType)
    {
        if (GetSceneGroupByType(sceneType) is not { HasScenes: true } group) yield break;
        currentlyLoadedScenes.Remove(sceneType);
        foreach (var scene in group.scenes!) Scenes.Unload(scene);
        yield return null; // their last calls are made at the end of this tick
        RaiseSceneUnload(sceneType);
        if (JXProtoDatabase.GetSetting("marzelmatch_asset_caching_enabled") == true)
            JXAssetManager.StartEvictingAsset((int)JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit, true);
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
    private void Begin(Exchange exchange, Component? wisher)
    {
        if (exchange.Group.scenes?.Find(static scene => !Scenes.IsKnown(scene)) is { } missing)
        {
            StageLog.Error($"No scene is called {missing}: the game stays where it is");
            Apologize(exchange.Failed);
            return;
        }

        _coming.Add(exchange);
        Journeys.Begin(this, Run(exchange), wisher);
    }

    private IEnumerator Run(Exchange exchange)
    {
        try
        {
            var door = exchange.SkipsDoor ? null : TransitionManager.Instance.OrNull()?.GetLoadingTransitionController(exchange.Screen);
            if (door.Exists())
            {
                var isClosed = false;
                door.DoDoorAnim(true, exchange.Stage, MapRegionManager.TransitionType.None, () => isClosed = true, null);
                while (!isClosed) yield return null;
            }

            yield return UnloadScene(exchange.Type);
            if (exchange.Between != null)
            {
                yield return exchange.Between;
                exchange.Between = null; // it isn't done again when the scene is tried once more
                if (RoomManager.Instance.OrNull()?.RoomListData?.roomList.ElementAtOrDefault(exchange.RoomIndex) is { } room)
                    exchange.Group = room.GetProgressedSceneGroup(true);
            }

            List<SceneLoad> coming = [.. (exchange.Group.scenes ?? []).Select(Scenes.LoadBeside)];
            foreach (var load in coming)
                while (!load.IsDone) yield return null;
            currentlyLoadedScenes[exchange.Type] = exchange.Group;
            exchange.HasCome = coming.TrueForAll(static load => load.Error == null);
        }
        finally
        {
            _coming.Remove(exchange);
        }

        if (exchange.HasCome) exchange.Complete.Tell();
        else if (exchange.Failed != null) Apologize(exchange.Failed);
        else Apologize(() => Begin(exchange, null), true);
    }

    /// <summary>Nobody stands before a closed door for ever: it opens, and the player can try again.</summary>
    private static void Apologize(Action? then, bool isTryAgain = false)
    {
        TransitionManager.Instance.OrNull()?.OpenLoadingScreens();
        JXGenericDialog.OpenLocalized("Error", "Place_CannotBeShown", isTryAgain ? "PostLevelLose_Replay" : "OK", closeCallback: then);
    }

    private sealed class Exchange(string type, TransitionStage stage, TransitionManager.LoadingScreen screen, bool skipsDoor)
    {
        public string Type => type;
        public TransitionStage Stage => stage;
        public TransitionManager.LoadingScreen Screen => screen;
        public bool SkipsDoor => skipsDoor;
        public SceneGroup Group { get; set; } = new();
        public Action? Complete { get; set; }
        public Action? Failed { get; init; }
        public IEnumerator? Between { get; set; }
        public int RoomIndex { get; init; } = -1;
        public bool HasCome { get; set; }
    }
}

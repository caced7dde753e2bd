/// <summary>The scenes with which the game begins.</summary>
[TemplateBook]
internal static class BootScenes
{
    /// <summary>
    /// Ties each scene's name to what builds it. JXBootstrap loads the global scene only after the
    /// content has started without failure, and unloads one that is still there first, so
    /// BuildGlobals has to bear running again.
    /// </summary>
    public static void Register()
    {
        Scenes.Add(JXBootstrap.Scene, () => new SceneObject("Bootstrap").Add<JXBootstrap>());
        Scenes.Add(JXBootstrap.GlobalScene, BuildGlobals);
        Scenes.Add(LevelStage.SceneName, LevelStage.Build);
    }

    /// <summary>One object carries all managers, and is where they are looked for.</summary>
    private static void BuildGlobals()
    {
        var managers = new SceneObject("GameManager");
        // Registered while still empty, so that the object can already be found through JXGlobals
        // while the managers are being added. What is asked for that early is there only if its
        // line stands further up.
        JXGlobals.Register(managers);
        GameObjectPoolManager.Construct();
        managers.Add<GameTuningManager>().AddPackagedLevels();
        // This one sits on an object of its own, not among the components of "GameManager".
        new SceneObject("Entities").Add<JXEntitiesManager>();
        managers.Add<JXGameManager>(); // before all that is saved
        // The player's object comes after JXGameManager, which has to precede all that is saved,
        // and before the remaining managers.
        PlayerObject.Create();
        managers.Add<JobManager>();
        managers.Add<VarioManager>();
        managers.Add<StatManager>();
        managers.Add<JXQKITInitializer>();
        managers.Add<GameProtoDatabase>();
        managers.Add<JXQRuntime>();
        managers.Add<JXOrvaneAuthInitializer>();
        managers.Add<JXPlayer>();
        managers.Add<QLocManager>();
        managers.Add<TinyTweenManager>();
        managers.Add<StorageNotice>();
        managers.Add<PerformanceManager>();
        managers.Add<JXAssetManager>();
        managers.Add<JXSoundManager>();
        managers.Add<JXTime>();
        managers.Add<JXInventoryManager>();
        managers.Add<EndContentManager>(); // before what asks how far the levels reach
        managers.Add<GameProgressManager>();
        managers.Add<FTUEManager>();
        managers.Add<LootTableManager>();
        managers.Add<GameLivesManager>();
        managers.Add<GamePowerupManager>();
        managers.Add<GameRewardManager>();
        managers.Add<DooberInventorySync>();
        // The order of these lines is the order in which the managers are added, so a new one
        // belongs below those it relies on while being created.
        managers.Add<JXInventoryTransactionLogger>();
    }
}

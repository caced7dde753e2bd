using Orvane.Core.QLogger;

/// <summary>
/// Puts the game together: adds all managers to one object, in the order of <see cref="ManagerList"/>. While one is created it finds those
/// before it and none behind it; what needs others waits for its step of the start-up.
/// </summary>
public sealed class GameSpecificStartup : Component
{
    private const string Name = "GameSpecificStartup";

    protected override void OnCreated()
    {
        JXGlobals.LogBootTimeTaken($"{Name}->{nameof(OnCreated)}");
        JXGlobals.SetOverrideStartTime(Name);
        foreach (var manager in ManagerList.All)
        {
            if (manager == typeof(TasksInitializer))
            {
                Packages.Init();
                GameObjectPoolManager.Construct();
            }

            if (manager == typeof(JXPlayer)) AddLogging();
            Object.Add(manager);
            if (manager != typeof(VarioManager)) JXGlobals.LogOverrideTimeTaken(manager.Name + "->Done");
        }

        TapjoyOfferwallManager.Initialize();
        JXGlobals.LogOverrideTimeTaken(Name + "->Done");
        JXGlobals.LogBootTimeTaken(Name);
    }

    private static void AddLogging()
    {
        JXStartupManager.AddInitializer(JXStateTracker.StartupInitializer, typeof(VarioManager));
        JXStartupManager.AddInitializer(LoggerInitializer.StartupInitializer, typeof(VarioManager));
        JXGlobals.LogOverrideTimeTaken("ArcadeCloudSync");
    }
}

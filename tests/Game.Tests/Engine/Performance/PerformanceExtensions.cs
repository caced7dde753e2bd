using Stage;

public static class PerformanceExtensions
{
    /// <summary>The performance manager with all that its start-up waits for.</summary>
    public static PerformanceManager AddPerformance(this SceneObject managers)
    {
        managers.Add<VarioManager>();
        managers.Add<JXQKITInitializer>();
        managers.Add<JXQRuntime>();
        managers.Add<StatManager>();
        managers.Add<JXOrvaneAuthInitializer>();
        return managers.Add<PerformanceManager>();
    }
}

using Stage;
using Stage.Tests;

/// <summary>A started performance manager on a machine that draws as fast as a test says.</summary>
public abstract class PerformanceTest : StageTest
{
    protected List<string> Stats { get; } = [];

    protected PerformanceManager Manager { get; private set; } = null!;

    protected JXFrameRateLabel Label { get; private set; } = null!;

    protected void Start(params ProtoData[] data)
    {
        TestData.Fill([Setting("none", ""), .. data]);
        var managers = new SceneObject("Managers");
        JXGlobals.Register(managers);
        Manager = managers.AddPerformance();
        Label = managers.Add<JXFrameRateLabel>();
        for (var i = 0; i < 600 && !Manager.IsInitialized; i++) Tick();
        Packages.Init(); // only what can be kept is counted
        GameNotifications.OnStatTracking += (counter, kingdom, phylum, _, _, _, _, value) =>
        {
            if (counter == "performance") Stats.Add($"{kingdom}/{phylum}={value}");
        };
    }

    /// <summary>Tells the rate of one interval after the other.</summary>
    protected static void Calibrate(params ReadOnlySpan<float> rates)
    {
        foreach (var fps in rates) JXEngineNotifications.RaiseCalibrationRefreshed(fps, true);
    }

    protected static ProtoSetting Setting(string name, string value) => TestData.Setting(name, value);
}

// What assets, pools and sounds ask of the game around them and isn't built yet. Whoever builds one deletes it here.

/// <summary>Every machine counts as a strong one.</summary>
public class JXPerformanceManager : Component
{
    public enum DevicePerformanceLevel
    {
        DPL_Lowest = 0,
        DPL_Low = 1,
        DPL_LowMediumHybrid = 2,
        DPL_Medium = 3,
        DPL_High = 4,
    }

    public DevicePerformanceLevel CurrentDevicePerfLevel { get; set; } = DevicePerformanceLevel.DPL_High;
    public bool isAssetCachingDisabled { get; set; }
    public bool isMemoryPoolingDisabled { get; set; }
    public bool UseReducedAudio { get; set; }
    public DevicePerformanceLevel GetDevicePerformanceLevel() => CurrentDevicePerfLevel;

    public void KillObject(SceneNode thing, float delay = 0, Fruit? fruit = null)
    {
        if (delay > 0) thing.DestroyAfter(delay);
        else thing.Destroy();
    }
}

public class PerformanceManager : JXPerformanceManager
{
    public bool RackParticlesEnabled { get; set; } = true;
    public bool ShouldUseLowResImpactText { get; set; }

    /// <summary>How many particles there may be, and how fast they come, as shares.</summary>
    public (float MaxParticles, float EmissionRate) ParticleOptimization { get; set; } = (1, 1);

    public void GetParticleOptimizationInfo(out float maxParticlesScale, out float emissionRateScale) =>
        (maxParticlesScale, emissionRateScale) = ParticleOptimization;

    protected override void OnCreated() => JXStartupManager.AddInitializer(Nothing);

    private static System.Collections.IEnumerator Nothing()
    {
        yield break;
    }
}

using System.Collections;
using static JXPerformanceManager.DevicePerformanceLevel;

/// <summary>Fewer particles on weaker machines: in what the pools make, and in whatever else stands on the stage when the door opens.</summary>
public partial class PerformanceManager
{
    /// <summary>Effects of which something must be left to be seen at all, and how many particles that takes.</summary>
    private static readonly Dictionary<string, int> _leastParticles = new()
    {
        ["pfx_tv_solid_screen"] = 1,
        ["backing_circle_dark"] = 1,
        ["backing_circle_dark_small"] = 1,
        ["choco_whirlpool_splash (2)"] = 4,
    };

    private readonly HashSet<ParticleSystem> _optimizedParticleList = [];

    public override void GetParticleOptimizationInfo(out float maxParticleScaler, out float emissionRateScaler)
    {
        if (_usingPerformanceTiers && _currentPerfTier is { } tier)
        {
            (maxParticleScaler, emissionRateScaler) = (tier.particleMaxCountScale, tier.particleEmissionRateScale);
            return;
        }

        maxParticleScaler = emissionRateScaler = CurrentDevicePerfLevel switch
        {
            DPL_Lowest => .33f,
            DPL_Low or DPL_LowMediumHybrid => .5f,
            DPL_Medium => .77f,
            _ => 1,
        };
    }

    private IEnumerator OptimizedParticleSystems_CB()
    {
        yield return Wait.EndOfFrame();
        GetParticleOptimizationInfo(out var count, out var rate);
        _optimizedParticleList.RemoveWhere(static particles => !particles.Exists());
        foreach (var particles in World.All<ParticleSystem>())
        {
            if (!particles.IsEnabled || !_optimizedParticleList.Add(particles)) continue;
            if (particles.Object.Get<ParticlePerformanceController>() is { } own) own.UpdateSettings(particles, CurrentDevicePerfLevel, rate, count);
            else if (count != 1 || rate != 1) Scale(particles, count, rate);
        }
    }

    private static void Scale(ParticleSystem particles, float count, float rate)
    {
        particles.MostParticles = (int)(particles.MostParticles * count);
        particles.Rate *= rate;
        particles.RatePerUnit *= rate;
        if (!_leastParticles.TryGetValue(particles.Object.Name, out var least)) return;
        particles.MostParticles = Math.Max(particles.MostParticles, least);
        particles.Rate = MathF.Max(MathF.Truncate(particles.Rate), least);
    }
}

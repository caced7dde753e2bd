/// <summary>Weaker machines get fewer particles, once and for all when an object is made.</summary>
public abstract partial class GameObjectPoolSystem
{
    private const string ParticleLayer = "GameBoardFx";
    private const int ParticleOrder = 300;

    public void OptimizeGameObjectParticleSystemHierarchy(SceneObject thing)
    {
        if (!NeedsFewerParticles(out _, out _)) return;
        if (thing.Get<ParticleSystem>() is { } particles) OptimizeParticleSystem(particles);
        foreach (var child in thing.Children) OptimizeGameObjectParticleSystemHierarchy(child);
    }

    public void OptimizeParticleSystem(ParticleSystem particles)
    {
        particles.SortingLayer = SortingLayers.Index(ParticleLayer);
        particles.SortingOrder = ParticleOrder;
        if (!NeedsFewerParticles(out var count, out var rate)) return;
        particles.MostParticles = (int)(count * particles.MostParticles);
        particles.Rate = (int)(particles.Rate * rate);
        particles.RatePerUnit = (int)(particles.RatePerUnit * rate);
    }

    private bool NeedsFewerParticles(out float count, out float rate)
    {
        (count, rate) = (1, 1);
        CachePerformanceManager();
        if (_performanceManager.Exists()) _performanceManager.GetParticleOptimizationInfo(out count, out rate);
        return count != 1 || rate != 1;
    }
}

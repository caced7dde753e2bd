using System.Collections;

namespace CoreRack;

/// <summary>The stacks from which effects come.</summary>
public sealed partial class RackParticle
{
    private static string[] _kindNames = FindNames();

    /// <summary>The colours of splashes that no piece lends its own, by colour index.</summary>
    private static readonly Color[] _FruitSplatColorArray =
        [new(1, 0, 0, 0.2f), new(1, 0.25f, 0, 0.2f), new(1, 1, 0, 0.2f), new(0, 1, 0, 0.2f), new(0, 0, 1, 0.2f), new(0.5f, 0, 0.5f, 0.2f)];

    /// <summary>All kinds that there are, in the order in which their stacks are made.</summary>
    private readonly List<PoolInfo> _particlePools = [];

    private SceneObject? _poolParent;

    /// <summary>A kind: its name, what it is made from, how many are kept ready, and whether they are when the level begins.</summary>
    public sealed record PoolInfo(string _poolName, string _templatePath, int _poolObjectSize, bool _required);

    /// <summary>Each stack is made when it is first needed.</summary>
    public bool InitialRackParticlePoolDisabled { get; private set; }

    /// <summary>Adds a kind of one's own, as long as the stacks don't stand.</summary>
    public void RegisterPool(string name, string templatePath, int size, bool required)
    {
        if (!RackParticlesReady && FindPool(name) == null) _particlePools.Add(new PoolInfo(name, templatePath, size, required));
    }

    public void CreateObjectStacks() => StartRoutine(CreateStacks());

    public override SceneObject? GetObjectFromStack(string name)
    {
        if (AreSwitchedOff) return null;
        if (!HasObjectStack(name) && FindPool(name) is { } pool) CreateStack(pool);
        return base.GetObjectFromStack(name);
    }

    public override void SetupPoolMultiplier()
    {
        if (!(bool)JXProtoDatabase.GetSetting("rack_particle_pool_custom_multiplier_enabled"))
        {
            base.SetupPoolMultiplier();
            return;
        }

        if (JXQRuntime.GetOrDefault("GOPSScalingMethod", 0) < 1)
        {
            _poolMultiplier = 1;
            return;
        }

        var (first, second) = (
            Positive(JXProtoDatabase.GetSetting("rack_particle_pool_tier1_threshold"), 512),
            Positive(JXProtoDatabase.GetSetting("rack_particle_pool_tier2_threshold"), 970));
        _poolMultiplier = _deviceMemoryInMB < first ? Positive(JXProtoDatabase.GetSetting("rack_particle_pool_tier1_multiplier"), 1)
            : _deviceMemoryInMB < second ? Positive(JXProtoDatabase.GetSetting("rack_particle_pool_tier2_multiplier"), 2)
            : Positive(JXProtoDatabase.GetSetting("rack_particle_pool_tier3_multiplier"), 3);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (AreSwitchedOff)
        {
            RackParticlesReady = true;
            return;
        }

        InitialRackParticlePoolDisabled = JXProtoDatabase.GetSetting("initial_rack_particle_pool_optimization_enabled") is { stringValue: "ON" };
        rack.Signs.Burst += Show;
        rack.Signs.ColoredBurst += Show;
        rack.Signs.Trail += Show;
        rack.Signs.NumberWritten += label => PenLabelUIEffect(label, Vector3.Zero);
        ReadPools();
        const string Parent = "ParticlePool";
        InitPool(Parent);
        _poolParent = rack.RackView!._root.Child(Parent);
        if (InitialRackParticlePoolDisabled) RackParticlesReady = true;
    }

    /// <summary>Whoever is made together with the board can still register a kind.</summary>
    protected override void OnFirstRun()
    {
        if (!RackParticlesReady) CreateObjectStacks();
    }

    protected override void OnDestroyed()
    {
        _poolParent.OrNull()?.Destroy();
        base.OnDestroyed();
    }

    private static string[] FindNames()
    {
        var names = new string[(int)PoolType.Particles_RackItemMultiplierEffectFast + 1];
        for (var i = 0; i < names.Length; i++) names[i] = ((PoolType)i).ToString();
        return names;
    }

    private static float Positive(float value, float otherwise) => value > 0 ? value : otherwise;

    private void ReadPools()
    {
        foreach (var record in JXProtoDatabase.GetDataByType<ProtoParticles>(true)?.Values ?? Enumerable.Empty<ProtoParticles>())
        {
            if (!record.RequireIOS) _particlePools.Add(new PoolInfo(record.id!, record.TemplateName!, record.PoolSize, IsFor(record.RackFeature)));
        }
    }

    private bool IsFor(string? rule) => rule switch
    {
        null or "" or "true" => true,
        "false" => false,
        _ => rack.RackDef.FeatureEnabled(rule),
    };

    private PoolInfo? FindPool(string name)
    {
        foreach (var pool in _particlePools)
            if (pool._poolName == name) return pool;
        return null;
    }

    private void CreateStack(PoolInfo pool) =>
        CreateObjectStack(pool._poolName, pool._templatePath, Math.Max(1, (int)(_poolMultiplier * pool._poolObjectSize)), pool._required);

    private IEnumerator CreateStacks()
    {
        while (!_poolParent.Exists()) yield return null;
        foreach (var pool in _particlePools)
            if (pool._required || AlwaysCreatePool) CreateStack(pool);
        RackParticlesReady = true;
    }
}

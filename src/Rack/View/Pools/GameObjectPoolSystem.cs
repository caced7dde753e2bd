using System.Diagnostics;
using Orvane.Core.Platform;

/// <summary>
/// A board's many small effects: a stack of ready objects for each, made when the level begins. What is taken when its stack is empty is made
/// on the spot, and ends after its time instead of joining the stack.
/// </summary>
public abstract partial class GameObjectPoolSystem : RackPart
{
    public static bool GarbageCollectWhenMeasuringMem;

    protected static int _deviceMemoryInMB = -2;

    private static JXPerformanceManager? _performanceManager;

    protected float _poolMultiplier = 1;

    private readonly Dictionary<string, Stack<SceneObject>> _availableObjectStacks = [];
    private readonly Dictionary<string, Template> _prefabDictionary = [];
    private readonly Dictionary<string, Stats> _poolStats = [];
    private SceneObject? _poolParentObject;

    /// <summary>Places it below the running board, with nothing left of the level before.</summary>
    public void InitPool(string poolSystemName)
    {
        if (_availableObjectStacks.Count > 0 || _prefabDictionary.Count > 0 || _poolStats.Count > 0) Empty();
        _poolParentObject = rack.RackView!._root.AddChild(poolSystemName);
        (_initializedOnLevel, _initializedOnSeed) = (-1, -1);
        if (!rack.Exists() || rack._levelLoadParams is not { } parameters) return;
        _initializedOnLevel = parameters._level?.levelNum ?? -1;
        _initializedOnSeed = parameters._hintActualSeed;
    }

    /// <summary>Does nothing if there is one of that name, or no template for it.</summary>
    public void CreateObjectStack(string name, string prefabName, int count, bool required)
    {
        if (!_poolParentObject.Exists() || HasObjectStack(name)) return;
        var whole = Stopwatch.StartNew();
        if (!_poolStats.TryGetValue(name, out var stats))
            _poolStats[name] = stats = new Stats { poolName = name, poolPreAllocated = required, poolCapacity = count };
        if (!_prefabDictionary.TryGetValue(name, out var template))
        {
            var memory = GetCurrentMemoryUsed();
            var loading = Stopwatch.StartNew();
            template = LoadPrefab(prefabName, true) ?? LoadPrefab(prefabName, false);
            stats.prefabCreationTimeInMS = (int)loading.ElapsedMilliseconds;
            stats.prefabSizeInBytes = Growth(memory);
            if (template == null) return;
            _prefabDictionary[name] = template;
        }

        var before = GetCurrentMemoryUsed();
        var making = Stopwatch.StartNew();
        var stack = new Stack<SceneObject>(count);
        for (var i = 0; i < count; i++)
        {
            var copy = template.Copy(_poolParentObject);
            copy.Name = name;
            copy.IsActive = false;
            OptimizeGameObjectParticleSystemHierarchy(copy);
            CreatePoolComponent(copy);
            stack.Push(copy);
        }

        _availableObjectStacks[name] = stack;
        stats.itemsCreationTimeInMS = (int)making.ElapsedMilliseconds;
        stats.poolCreationTimeInMS = (int)whole.ElapsedMilliseconds;
        stats.itemsSizeInBytes = Growth(before);
    }

    public bool HasObjectStack(string name) => _availableObjectStacks.ContainsKey(name);

    /// <summary>Null if nothing is known of that name.</summary>
    public virtual SceneObject? GetObjectFromStack(string name)
    {
        var stats = _poolStats.GetValueOrDefault(name);
        SceneObject? thing = null;
        if (_availableObjectStacks.TryGetValue(name, out var stack) && stack.TryPop(out var ready) && ready.Exists())
        {
            thing = ready;
            thing.IsActive = true;
        }
        else if (_prefabDictionary.TryGetValue(name, out var template))
        {
            var making = Stopwatch.StartNew();
            thing = template.Copy(_poolParentObject.OrNull());
            OptimizeGameObjectParticleSystemHierarchy(thing);
            if (stats == null) return thing;
            stats.numCreatedOnDemand++;
            stats.createdOnDemandTimeInMS += (int)making.ElapsedMilliseconds;
        }
        else
        {
            return null;
        }

        if (stats == null) return thing;
        stats.numConcurrents++;
        stats.maxConcurrents = Math.Max(stats.maxConcurrents, stats.numConcurrents);
        return thing;
    }

    public void ReleaseObjectToStack(string name, SceneObject? thing)
    {
        if (!thing.Exists()) return;
        if (!_availableObjectStacks.TryGetValue(name, out var stack))
        {
            thing.Destroy();
        }
        else if (_poolParentObject.Exists() && Object.IsActiveInScene)
        {
            thing.IsActive = false;
            stack.Push(thing);
            thing.SetParent(_poolParentObject);
        }

        if (_poolStats.TryGetValue(name, out var stats) && stats.numConcurrents > 0) stats.numConcurrents--;
    }

    /// <summary>After so many seconds it goes back to its stack, or ends if it has none.</summary>
    public void AssignLifeTime(SceneObject particleGameObject, float lifeTime)
    {
        if (particleGameObject.Get<GameObjectPoolComponent>() is { } component)
        {
            component.ReturnToPool(lifeTime);
            return;
        }

        CachePerformanceManager();
        if (_performanceManager.Exists()) _performanceManager.KillObject(particleGameObject, lifeTime);
        else particleGameObject.DestroyAfter(lifeTime);
    }

    /// <summary>Weaker machines may have a lighter one.</summary>
    public Template? LoadPrefab(string prefabName, bool useDPL)
    {
        CachePerformanceManager();
        if (useDPL && _performanceManager.Exists())
            prefabName += _performanceManager.CurrentDevicePerfLevel switch
            {
                JXPerformanceManager.DevicePerformanceLevel.DPL_LowMediumHybrid or JXPerformanceManager.DevicePerformanceLevel.DPL_Medium => "_med",
                JXPerformanceManager.DevicePerformanceLevel.DPL_Lowest or JXPerformanceManager.DevicePerformanceLevel.DPL_Low => "_low",
                _ => "",
            };
        return JXAssetManager.LoadPrefab(prefabName);
    }

    public void CreatePoolComponent(SceneObject thing) => thing.GetOrAdd<GameObjectPoolComponent>().Owner = this;

    /// <summary>With more memory the stacks may be higher, if the runtime configuration says so.</summary>
    public virtual void SetupPoolMultiplier() => _poolMultiplier = JXQRuntime.GetOrDefault("GOPSScalingMethod", 0) < 1 ? 1 : _deviceMemoryInMB switch
    {
        < 512 => 1,
        < 970 => 2,
        _ => 3,
    };

    public void CachePerformanceManager()
    {
        if (!_performanceManager.Exists()) _performanceManager = JXPerformanceManager.Instance;
    }

    protected override void OnCreated()
    {
        CachePerformanceManager();
        if (_deviceMemoryInMB < 0) _deviceMemoryInMB = (int)DeviceInfo.DeviceMemoryMB;
        SetupPoolMultiplier();
    }

    protected override void OnDestroyed()
    {
        Empty();
        base.OnDestroyed();
    }

    /// <summary>What is out at the moment stays as it is.</summary>
    private void Empty()
    {
        LogStatsToSplunk();
        StopAllRoutines();
        foreach (var stack in _availableObjectStacks.Values)
            while (stack.TryPop(out var thing)) thing.Destroy();
        _availableObjectStacks.Clear();
        _prefabDictionary.Clear();
        _poolStats.Clear();
    }
}

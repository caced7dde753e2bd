/// <summary>A fixed number of copies of one template, for whoever wants a pool to himself. It ends with the level.</summary>
public sealed class SimpleGameObjectPoolSystem
{
    public const string kParentObjectName = "SimplePools";

    private static SceneObject? _systemObject;
    private static JXPerformanceManager? _perfManager;

    private readonly bool _singleUsePool;
    private readonly Template? _prefab;
    private readonly int _size;
    private readonly List<SceneObject> _objectPool = [];
    private SceneObject? _poolParent;

    public SimpleGameObjectPoolSystem(string poolName, string assetName, int size, bool singleUsePool)
        : this(poolName, JXAssetManager.LoadPrefab(assetName), size, singleUsePool)
    {
    }

    public SimpleGameObjectPoolSystem(string poolName, Template? template, int size, bool singleUsePool)
    {
        (_prefab, _size, _singleUsePool) = (template, size, singleUsePool);
        if (template != null) Init(poolName);
    }

    /// <summary>How many lie idle.</summary>
    public int Count => _objectPool.Count;

    /// <summary>The last one that came back, or a new one; it isn't switched on.</summary>
    public SceneObject? GetGameObject()
    {
        SceneObject? thing = null;
        if (_objectPool.Count > 0)
        {
            thing = _objectPool[^1];
            _objectPool.RemoveAt(_objectPool.Count - 1);
        }

        if (!thing.Exists()) return _prefab?.Copy();
        thing.SetParent(null);
        return thing;
    }

    /// <summary>Where copies are used only once, it ends after the delay.</summary>
    public bool ReturnGameObject(SceneObject? thing, float delay = 0)
    {
        if (!thing.Exists()) return false;
        if (_singleUsePool)
        {
            if (_perfManager.Exists()) _perfManager.KillObject(thing, delay);
            else thing.DestroyAfter(delay);
            return true;
        }

        thing.IsActive = false;
        thing.SetParent(_poolParent.OrNull(), keepWorldPlace: true);
        _objectPool.Add(thing);
        _objectPool.RemoveAll(static idle => !idle.Exists());
        return true;
    }

    public void DestroyPool() => _poolParent.OrNull()?.Destroy();

    private void Init(string poolName)
    {
        if (!_systemObject.Exists()) _systemObject = new SceneObject(kParentObjectName, RackHost.Game.Stage?.Object);
        // The pool of that name is a former level's.
        _systemObject.Child(poolName).OrNull()?.Destroy();
        _poolParent = _systemObject.AddChild(poolName);
        for (var i = 0; i < _size; i++)
        {
            var copy = _prefab!.Copy(_poolParent);
            copy.IsActive = false;
            _objectPool.Add(copy);
        }

        if (!_perfManager.Exists()) _perfManager = JXPerformanceManager.Instance;
    }
}

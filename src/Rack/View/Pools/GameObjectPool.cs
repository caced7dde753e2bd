using System.Collections;

/// <summary>
/// Ready copies of one template. Who takes one gives it back instead of destroying it. A pool that can't grow hands out only as many at once
/// as it is large.
/// </summary>
public sealed class GameObjectPool : RackBehaviour
{
    private const int MaximumRetries = 10;

    private bool _singleUsePool;
    private Template? _prefab;
    private Stack<SceneObject>? _objectPool;

    public JXAssetManager.CachePolicy CachePolicy { get; private set; }

    public string PoolName { get; private set; } = "";

    public bool IsResizable { get; private set; }

    /// <summary>How many more may be handed out; counted only where the pool can't grow.</summary>
    public int TotalAvailableObjects { get; private set; }

    /// <summary>Idle or out.</summary>
    public int TotalObjectsInMemory { get; private set; }

    public int Capacity { get; private set; }

    /// <summary>How many lie idle.</summary>
    public int Size => _objectPool?.Count ?? 0;

    public void Init(string poolName, Template prefab, int size, bool singleUsePool, bool isResizable, JXAssetManager.CachePolicy cachePolicy)
    {
        (PoolName, _prefab, _singleUsePool, IsResizable, CachePolicy) = (poolName, prefab, singleUsePool, isResizable, cachePolicy);
        (Capacity, TotalAvailableObjects, TotalObjectsInMemory) = (size, size, 0);
        _objectPool = new(size);
    }

    public void GrowPool(int objectQty)
    {
        for (var i = 0; i < objectQty; i++)
        {
            var copy = _prefab!.Copy(Object);
            copy.IsActive = false;
            _objectPool!.Push(copy);
        }

        TotalObjectsInMemory += objectQty;
    }

    /// <summary>Up to so many, or as many as there is room for.</summary>
    public void Fill(int quantity)
    {
        if (_objectPool == null) return;
        var room = Capacity - TotalObjectsInMemory;
        GrowPool(room >= quantity || IsResizable ? quantity : Math.Max(0, room));
    }

    /// <summary>Initialized, it stands in the middle of the world and is switched on.</summary>
    public SceneObject? GetGameObject(bool initialize)
    {
        if (_objectPool == null)
        {
            JXCrashReportingManager.LeaveBreadcrumb($"GameObjectPool.GetGameObject failure: {Object.Name} was not initialized.");
            return null;
        }

        if (TotalAvailableObjects < 1) return null;
        var thing = Pop();
        for (var retries = 0; !thing.Exists() && retries < MaximumRetries; retries++)
        {
            JXCrashReportingManager.LeaveBreadcrumb("A null object was found on pool " + PoolName);
            thing = Pop();
        }

        if (!thing.Exists())
        {
            JXDebugLog.SplunkLog(
                $"Maximum retries to find a non-null object on Pool {PoolName} attained. Consider increasing retry quantity", nameof(GameObjectPoolManager), "",
                JXDebugLog.LogLevel.ERROR);
            return null;
        }

        thing.SetParent(null);
        if (initialize)
        {
            Xform.Reset(thing);
            thing.IsActive = true;
        }

        if (!IsResizable) TotalAvailableObjects--;
        return thing;
    }

    public bool ReturnGameObject(SceneObject? thing, bool deactivate)
    {
        if (!thing.Exists()) return false;
        if (!IsResizable) TotalAvailableObjects++;
        if (_singleUsePool)
        {
            GameObjectPoolManager.DestroyObject(thing);
            TotalObjectsInMemory--;
            return true;
        }

        if (deactivate) thing.IsActive = false;
        thing.SetParent(Object, keepWorldPlace: true);
        _objectPool?.Push(thing);
        return true;
    }

    /// <summary>On the board's clock.</summary>
    public void DelayedReturnGameObject(SceneObject thing, bool deactivate, float delay) => StartRoutine(ReturnLater(thing, deactivate, delay));

    /// <summary>Destroys what lies idle; whatever is out can still come back.</summary>
    public void Clear()
    {
        var count = Object.Children.Count;
        for (var i = count - 1; i >= 0; i--) GameObjectPoolManager.DestroyObject(Object.Children[i]);
        TotalObjectsInMemory -= count;
        _objectPool?.Clear();
    }

    private SceneObject Pop()
    {
        if (_objectPool!.Count == 0) GrowPool(1);
        return _objectPool.Pop();
    }

    private IEnumerator ReturnLater(SceneObject thing, bool deactivate, float delay)
    {
        yield return new WaitForSeconds(delay);
        if (thing.Exists()) ReturnGameObject(thing, deactivate);
    }
}

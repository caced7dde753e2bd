/// <summary>
/// A kind of small animals: how they look, how many there are at once, and how long it takes until another one comes. It is shared by all places at which
/// they can come.
/// </summary>
public sealed class CritterSpawnerData
{
    public List<CritterData> _critterData = [];
    public int _numToSpawn;

    /// <summary>In seconds; below 0 none ever come.</summary>
    public int _minSpawnInterval;

    public int _maxSpawnInterval;

    /// <summary>None come while that spot is locked.</summary>
    public string _socketObjectPathGateId = "";

    private readonly List<CritterSpawner> _spawners = [];
    private readonly List<float> _nextSpawns = [];
    private SocketObject? _socketObjectPathGate;

    public int CurrentNumSpawned { get; private set; }

    public bool CanSpawn => CurrentNumSpawned < _numToSpawn && _spawners.Count > 0;

    public bool IsSpawnerPathGateLocked
    {
        get
        {
            if (!_socketObjectPathGate.Exists() && _socketObjectPathGateId.Length > 0)
                _socketObjectPathGate = SocketManager.Instance.OrNull()?.GetSocketObjectById(_socketObjectPathGateId);
            return _socketObjectPathGate.OrNull()?.IsLocked ?? false;
        }
    }

    public void Initialize()
    {
        (CurrentNumSpawned, _socketObjectPathGate) = (0, null);
        _nextSpawns.Clear();
        _spawners.Clear();
        for (var i = 0; i < _numToSpawn && _maxSpawnInterval >= 0; i++) _nextSpawns.Add(GetTimeToNextSpawn());
    }

    public int GetTimeToNextSpawn() => _minSpawnInterval < _maxSpawnInterval ? Random.Shared.Next(_minSpawnInterval, _maxSpawnInterval) : _minSpawnInterval;

    public void AddSpawner(CritterSpawner spawner) => _spawners.Add(spawner);

    public void RemoveSpawner(CritterSpawner spawner)
    {
        if (_spawners.Remove(spawner) && _spawners.Count == 0) CritterSpawnerManager.Instance.OrNull()?.OnLastSpawnerDeactivated(this);
    }

    /// <summary>They come one after the other: only the next one's time runs.</summary>
    public void OnUpdate(float deltaTime)
    {
        if (_nextSpawns.Count == 0 || IsSpawnerPathGateLocked) return;
        _nextSpawns[0] -= deltaTime;
        for (var i = _nextSpawns.Count - 1; i >= 0 && CanSpawn; i--)
        {
            if (_nextSpawns[i] > 0 || !TrySpawn()) continue;
            CurrentNumSpawned++;
            _nextSpawns.RemoveAt(i);
        }
    }

    /// <summary>One of them has gone; after a while another one may come.</summary>
    public void DespawnCritter(WaypointPathFollower critter)
    {
        if (critter.SpawnerData != this) return;
        CurrentNumSpawned--;
        if (GetTimeToNextSpawn() is >= 0 and var time) _nextSpawns.Add(time);
    }

    private bool TrySpawn() =>
        CritterSpawnerManager.Instance.OrNull() is { } manager
            && ChoosePlace() is { } place
            && ChooseLook() is { } look
            && manager.SpawnCritter(look, this, place);

    private WaypointNode? ChoosePlace()
    {
        var free = _spawners.FindAll(static spawner => spawner.IsFree);
        if (free.Exists(static spawner => spawner.IsInSight)) free.RemoveAll(static spawner => !spawner.IsInSight);
        return free.Sum(static spawner => spawner._spawnerWeight) < 1 ? null : Draw(free, static spawner => spawner._spawnerWeight)?.SpawnPoint;
    }

    private Template? ChooseLook() =>
        _critterData.Count == 1 ? _critterData[0].CritterPrefab : Draw(_critterData, static look => look.CritterWeight)?.CritterPrefab;

    private static T? Draw<T>(List<T> all, Func<T, int> weight) where T : class
    {
        var drawn = Random.Shared.Next(Math.Max(0, all.Sum(weight)));
        foreach (var one in all)
            if ((drawn -= weight(one)) < 0) return one;
        return null;
    }

    public sealed record CritterData(Template CritterPrefab, int CritterWeight = 1);
}

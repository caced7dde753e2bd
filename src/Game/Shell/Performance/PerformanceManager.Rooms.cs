using static JXPerformanceManager.DevicePerformanceLevel;

/// <summary>How lively the rooms are: by the level that the table of devices gives them, and by what the game's data says about each.</summary>
public partial class PerformanceManager
{
    private float? _cachedEntitySpawningMultiplier;
    private float _entityMultiplierMediumDPL = .5f;
    private float _entityMultiplierLowDPL = .01f;
    private (bool High, bool Medium, bool Low) _aggressiveEntityDespawning;
    private (bool High, bool Medium, bool Low) _allowCritterDespawning;
    private (bool Medium, bool Low) _fullyDisableCritters;

    /// <summary>Rooms make fewer of their inhabitants.</summary>
    public bool UseEntityMultiplier { get; private set; }

    /// <summary>How much the pictures in rooms have a say in it; 0 is not at all.</summary>
    public float EntityFPSMultiplier { get; private set; }

    public bool AllowCritterDespawning => ForRoomLevel(_allowCritterDespawning);
    public bool CanDespawnEntitiesAggresively => ForRoomLevel(_aggressiveEntityDespawning);
    public bool DisableCritters => ForRoomLevel((false, _fullyDisableCritters.Medium, _fullyDisableCritters.Low));

    /// <summary>The share of its inhabitants that a room makes; kept until <see cref="ClearEntityMultiplierCache"/>.</summary>
    public float GetEntitySpawningMultiplier()
    {
        if (_cachedEntitySpawningMultiplier is { } known) return MathF.Min(known, 1);
        var multiplier = ForRoomLevel((1, _entityMultiplierMediumDPL, _entityMultiplierLowDPL));
        if (EntityFPSMultiplier > 0)
        {
            var fps = _fpsLabel.OrNull()?.GetFactoryAverageFPS() ?? 0;
            multiplier *= (fps > 0 ? fps : _targetFrameRate) * EntityFPSMultiplier / _targetFrameRate;
        }

        _cachedEntitySpawningMultiplier = multiplier;
        return MathF.Min(multiplier, 1);
    }

    public void ClearEntityMultiplierCache() => _cachedEntitySpawningMultiplier = null;

    private T ForRoomLevel<T>((T High, T Medium, T Low) values) => _factoryDPL switch { DPL_High => values.High, DPL_Medium => values.Medium, _ => values.Low };

    private void ReadRoomSettings()
    {
        _aggressiveEntityDespawning = (
            JXProtoDatabase.GetSetting("AggressiveEntityDespawningHighDPL"),
            JXProtoDatabase.GetSetting("AggressiveEntityDespawningMediumDPL"),
            JXProtoDatabase.GetSetting("AggressiveEntityDespawningLowDPL"));
        UseEntityMultiplier = JXProtoDatabase.GetSetting("UseEntityMultiplier");
        EntityFPSMultiplier = JXProtoDatabase.GetSetting("EntityFPSMultiplier");
        _entityMultiplierMediumDPL = JXProtoDatabase.GetSetting("EntityMultiplierMediumDPL");
        _entityMultiplierLowDPL = JXProtoDatabase.GetSetting("EntityMultiplierLowDPL");
        _fullyDisableCritters = (JXProtoDatabase.GetSetting("FullyDisableCrittersMediumDPL"), JXProtoDatabase.GetSetting("FullyDisableCrittersLowDPL"));
        _allowCritterDespawning = (JXProtoDatabase.GetSetting("AllowCritterDespawningHighDPL"), JXProtoDatabase.GetSetting("AllowCritterDespawningMediumDPL"),
            JXProtoDatabase.GetSetting("AllowCritterDespawningLowDPL"));
    }
}

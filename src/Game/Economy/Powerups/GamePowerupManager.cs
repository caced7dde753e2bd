using System.Collections;
using System.Globalization;
using Orvane.Core.Util;

/// <summary>
/// The player's power-ups: how many there are, what more of them cost, and how they are used. What is counted here holds;
/// the inventory "powerups" only hears of the changes.
/// </summary>
public partial class GamePowerupManager : Manager<GamePowerupManager>, IUserBlobCallbacks2
{
    public enum PurchaseMode
    {
        PreLevel = 0,
        InGame = 1,
        StarterPack = 2,
        Store = 3,
        Bundle = 4,
        Subscription = 5,
    }

    public const string COUNT = "count";
    public const string NEXT_REFILL_TIMESTAMP = "next_refill_timestamp";
    public const string TIMED_POWERUP_ENDTIME = "timed_powerup_endtime";
    public const string TIMED_ACTIVE = "timed_active";
    public const string COMBINED_INVENTORY = "combined_inventory";
    public const string DELTA_INVENTORY = "delta_inventory";
    public const string BLOB_LOGIN_KEY = "login";
    public const string LOG_GROUP = "GamePowerupManager";
    public const long SIXTY_DAYS_IN_SECONDS = 5184000;

    private const string InventoryName = "powerups";

    private readonly OrderedDictionary<string, PowerupInfo> _universalPowerupInventory = [];

    /// <summary>What was used since the saved game last went to the cloud; what was added counts against it.</summary>
    private readonly OrderedDictionary<string, int> _powerupInventoryDelta = [];

    /// <summary>Power-ups that only another version knows; the player still owns them there.</summary>
    private readonly JsonMap _unknown = [];

    private readonly Dictionary<string, int> timesPowerupsBought = [];
    private readonly Dictionary<string, int> useCounts = [];
    private readonly Dictionary<string, long> _lastLogin = [];

    public static bool debugInLevelPowerup;

    /// <summary>The power-up that is being used.</summary>
    public string? PowerupId { get; set; }

    /// <summary>A power-up waits for the player to say where.</summary>
    public bool PowerupActive { get; set; }

    public bool allowedToClickPowerups { get; set; } = true;

    public int GetPowerupCount(string? powerupId) => Find(powerupId)?.Count ?? 0;

    public ProtoPowerup? GetPowerupDef(string? powerupId) => JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(powerupId);

    /// <summary>Under which it is counted; "" when there is no such power-up.</summary>
    public string GetPowerupName(string? powerupId) => GetPowerupDef(powerupId)?.StatsId ?? "";

    public int GetPowerupWalletCount() =>
        (int)Math.Min(int.MaxValue,
            _universalPowerupInventory.Values.Where(info => info.PowerupDef is { IsCountedInPUWallet: true }).Sum(info => (long)info.Count));

    public static bool IsNoPowerupRegen(string powerupId) => PowerupInfo.IsNoPowerupRegen();

    /// <summary>In seconds; below 0 when it is due.</summary>
    public int GetRefillTimeRemaining(string powerupId) => Find(powerupId) is { } info ? (int)(info.NextRefillTimestamp - JXTime.SteadyUnix) : 0;

    public int GetTotalRefillTime(string powerupId) =>
        GetPowerupDef(powerupId) is { autoRefill: true } definition && !PowerupInfo.IsNoPowerupRegen() ? PowerupInfo.GetConditionalRefill(definition) : 0;

    public void TrackPowerupStats(string Counter, string Kingdom, string Phylum, string genus)
    {
        foreach (var (id, info) in _universalPowerupInventory) StatManager.TrackCount(Counter, Kingdom, Phylum, id, "", genus, info.Count);
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        AddDefaults();
        var inventory = new BlobSaveDictionary();
        foreach (var (id, info) in _universalPowerupInventory)
            inventory.Add(id, new BlobSaveDictionary
            {
                { COUNT, info.Count },
                { NEXT_REFILL_TIMESTAMP, info.NextRefillTimestamp },
                { TIMED_POWERUP_ENDTIME, info.TimedPowerupEndTime },
                { TIMED_ACTIVE, info.IsTimedActive },
            });
        foreach (var (id, info) in _unknown) inventory.AddObject(id, info, true);
        var delta = new BlobSaveDictionary();
        foreach (var (id, used) in _powerupInventoryDelta) delta.Add(id, used);
        var now = JXTime.CurrentUnix();
        _lastLogin[GameProgressManager.GetCurrentDeviceId()] = now;
        var logins = new BlobSaveDictionary();
        foreach (var (device, time) in _lastLogin)
            if (time > now - SIXTY_DAYS_IN_SECONDS) logins.Add(device, time);
        return new BlobSaveDictionary { { COMBINED_INVENTORY, inventory }, { DELTA_INVENTORY, delta }, { BLOB_LOGIN_KEY, logins } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        if (OrvaneUtil.GetDictionary(data, COMBINED_INVENTORY) is { } inventory)
        {
            _universalPowerupInventory.Clear();
            _unknown.Clear();
            foreach (var (id, value) in inventory)
                if (GetPowerupDef(id) is not { } definition) _unknown[id] = value;
                else if (value is JsonMap info)
                    _universalPowerupInventory[id] = new PowerupInfo(definition, OrvaneUtil.GetCount(info, COUNT),
                        OrvaneUtil.GetOrDefault(info, NEXT_REFILL_TIMESTAMP, 0L),
                        OrvaneUtil.GetOrDefault(info, TIMED_POWERUP_ENDTIME, 0L), OrvaneUtil.GetOrDefault(info, TIMED_ACTIVE, false));
        }

        if (OrvaneUtil.GetDictionary(data, DELTA_INVENTORY) is { } delta)
        {
            _powerupInventoryDelta.Clear();
            foreach (var id in delta.Keys) _powerupInventoryDelta[id] = OrvaneUtil.GetOrDefault(delta, id, 0);
        }

        _lastLogin.Clear();
        foreach (var device in OrvaneUtil.GetDictionary(data, BLOB_LOGIN_KEY) is { } logins ? logins.Keys.ToArray() : [])
            _lastLogin[device] = OrvaneUtil.GetOrDefault((JsonMap)data[BLOB_LOGIN_KEY], device, 0L);
        var count = GetPowerupWalletCount();
        if (count > JXQRuntime.GetOrDefault("powerup_report_threshold", 50))
            JXDebugLog.SplunkLogSampled($"GamePowerupManager POWER_UP_COUNT_THRESHOLD&count={count}", key: "PowerupCountThresholdSampleRate");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXGameManager));
        RackNotifications.Shown.RackLoaded += OnRackLoaded;
        RackNotifications.Shown.RackReset += useCounts.Clear;
        JXGameManager.CloudSyncUploadedSuccessfully += _powerupInventoryDelta.Clear;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.RackLoaded -= OnRackLoaded;
        RackNotifications.Shown.RackReset -= useCounts.Clear;
        JXGameManager.CloudSyncUploadedSuccessfully -= _powerupInventoryDelta.Clear;
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string PlayedCount(string? level) => Text(GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0);

    private static string RunningLevel => GameSession.Rack.OrNull()?.RackDef.LevelName ?? "";

    private static void SaveNow()
    {
        JXGameManager.SaveUserBlobImmediate(true);
        JXGameManager.CloudSyncNow();
    }

    /// <summary>A power-up that is new to the player comes with its first few.</summary>
    private PowerupInfo? Find(string? powerupId)
    {
        if (powerupId == null) return null;
        if (_universalPowerupInventory.TryGetValue(powerupId, out var known)) return known;
        if (GetPowerupDef(powerupId) is not { } definition) return null;
        var info = _universalPowerupInventory[powerupId] = new PowerupInfo(definition);
        SaveNow();
        return info;
    }

    private void AddToWallet(string powerupId, int quantity)
    {
        Find(powerupId)!.Count += quantity;
        _powerupInventoryDelta[powerupId] = _powerupInventoryDelta.GetValueOrDefault(powerupId) - quantity;
    }

    private void AddDefaults()
    {
        if (_universalPowerupInventory.Count > 0) return;
        foreach (var (id, definition) in JXProtoDatabase.GetDataByType<ProtoPowerup>(true) ?? [])
        {
            _universalPowerupInventory[id] = new PowerupInfo(definition);
            if (definition.defaultInventory < 1) continue;
            var added = new SODictionary<List<JXTransaction.ItemAmount>> { { InventoryName, [new(id, definition.defaultInventory)] } };
            JXTransaction.RaiseJXTransactionCommit(added, [], StatManager.econReasonField("game_grant", "ftue_grant", id, "1", null));
        }
    }

    private IEnumerator StartupInitializer()
    {
        CallEvery(0, 1, UpdateRefills);
        yield break;
    }

    private void UpdateRefills()
    {
        var hasRefilled = false;
        for (var i = 0; i < _universalPowerupInventory.Count; i++) // whoever hears of a new one may ask for others
        {
            var (id, info) = _universalPowerupInventory.GetAt(i);
            if (!info.TryRefill()) continue;
            _powerupInventoryDelta[id] = _powerupInventoryDelta.GetValueOrDefault(id) - 1;
            hasRefilled = true;
        }

        if (hasRefilled) JXGameManager.SaveUserBlobImmediate(true);
    }

    private void OnRackLoaded()
    {
        useCounts.Clear();
        timesPowerupsBought.Clear();
        powerupsDisabled.Clear();
    }
}

/// <summary>What is known about the player's part in a kind of event. A kind derives its own from it, with its counters.</summary>
public abstract partial class EventTypeContext : IEventTypeContext
{
    private const string IdKey = "id";
    private const string ReservesKey = "inres";
    private const string OldReservesKey = "reserves";

    private BaseEvent_InstanceData? _cachedEventInstance;

    public object? Machine { get; set; }
    public string CurrentEventId { get; set; } = "";
    public EventTypeManager? manager { get; set; }
    public virtual string SchedulerBundle => "";
    public BaseEvent_WatchToEarn? WatchToEarn { get; set; }
    public Dictionary<string, int> InventoryReserves { get; protected set; } = [];

    public BaseEvent_SchedulerData? EventInstanceScheduler
    {
        get;
        set => (field, _cachedEventInstance) = (value, null);
    }

    public BaseEvent_InstanceData? CurrentEventInstance => CurrentEventId == "" ? null
        : _cachedEventInstance?.Id == CurrentEventId ? _cachedEventInstance
        : _cachedEventInstance = EventInstanceScheduler?.GetEventInstanceById(CurrentEventId);

    public bool InMasterExperiment => EventInstanceScheduler is { InMasterExperiment: true };
    public bool IsAnyEventAvailableForAll => EventInstanceScheduler?.GetAnyEventAvailableForAll() != null;
    public bool IsAnyEventAvailableForMe => EventInstanceScheduler?.GetEventAvailableForMe(false) != null;

    public virtual long StartTimestamp => CurrentEventInstance?.StartTimestamp ?? 0;
    public virtual long EndTimestamp => CurrentEventInstance?.EndTimestamp ?? 0;
    public int SecondsLeft => (int)Math.Clamp(EndTimestamp - JXTime.CurrentServerTimeWithOffsetAndFallback, int.MinValue, int.MaxValue);

    /// <summary>The player takes part in the event that is on offer for him. Without one, whatever he took part in stays.</summary>
    public BaseEvent_InstanceData? ActivateEvent()
    {
        var chosen = EventInstanceScheduler?.GetEventAvailableForMe(false);
        if (chosen != null) CurrentEventId = chosen.Id;
        return chosen;
    }

    public bool IsCurrentEventAvailableForAll(bool skipEventOver = false, bool useLocalTime = false) =>
        InMasterExperiment && CurrentEventInstance?.IsAvailableForAll(skipEventOver, useLocalTime) == true;

    public bool IsCurrentEventAvailableForMe(bool skipEventOver = false, bool useLocalTime = false) =>
        IsCurrentEventAvailableForAll(skipEventOver, useLocalTime) && CurrentEventInstance?.IsAvailableForMe(skipEventOver, useLocalTime) == true;

    public virtual string GetStatsGenus() => CurrentEventId;

    public void AddInInventoryReserve(string keyName, int value)
    {
        InventoryReserves[keyName] = InventoryReserves.GetValueOrDefault(keyName) + value;
        OnInventoryAddOn();
    }

    public int GetAndRemoveInventoryReserves(string keyName) => InventoryReserves.Remove(keyName, out var amount) ? amount : 0;

    /// <summary>Whoever counts something adds it to what the base saves.</summary>
    public virtual BlobSaveDictionary GetBlobDataToSave()
    {
        var data = new BlobSaveDictionary { { IdKey, CurrentEventId } };
        if (InventoryReserves.Count > 0) data.AddObject(ReservesKey, InventoryReserves, true);
        SaveParts(data);
        return data;
    }

    public virtual void RestoreFromBlobData(JsonMap savedData)
    {
        CurrentEventId = OrvaneUtil.GetOrDefault(savedData, IdKey, "") ?? "";
        InventoryReserves = (savedData.GetValueOrDefault(ReservesKey) ?? savedData.GetValueOrDefault(OldReservesKey)) is JsonMap reserves
            ? reserves.Keys.ToDictionary(static key => key, key => OrvaneUtil.GetOrDefault(reserves, key, 0))
            : [];
        RestoreParts(savedData);
    }

    protected virtual void OnInventoryAddOn() { }

    internal static BlobSaveList Save(IEnumerable<GameReward> rewards)
    {
        var list = new BlobSaveList();
        foreach (var reward in rewards) list.Add(reward.GetBlobDataToSave());
        return list;
    }

    protected static void Restore(List<GameReward> rewards, JsonMap savedData, string key)
    {
        rewards.Clear();
        rewards.AddRange((savedData.GetValueOrDefault(key) as JsonList ?? []).OfType<JsonMap>().Select(GameReward.CreateFromBlob));
    }
}

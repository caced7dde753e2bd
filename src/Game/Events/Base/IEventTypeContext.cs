/// <summary>What is known about the player's part in a kind of event, as the registry, the states and the widgets see it.</summary>
public interface IEventTypeContext
{
    /// <summary>The kind's state machine.</summary>
    object? Machine { get; set; }

    /// <summary>The event in which the player takes part; empty without one.</summary>
    string CurrentEventId { get; set; }

    EventTypeManager? manager { get; set; }

    /// <summary>The bundle that holds the list of events; empty when it came with the program.</summary>
    string SchedulerBundle { get; }

    BaseEvent_SchedulerData? EventInstanceScheduler { get; set; }
    BaseEvent_InstanceData? CurrentEventInstance { get; }
    BaseEvent_InstanceData? ActivateEvent();

    /// <summary>He takes part in it, or did before the clock was wrong.</summary>
    bool HasJoined(string? id);

    BaseEvent_WatchToEarn? WatchToEarn { get; set; }
    Dictionary<string, int> InventoryReserves { get; }
    bool IsAnyEventAvailableForAll { get; }
    bool IsAnyEventAvailableForMe { get; }
    bool IsCurrentEventAvailableForAll(bool skipEventOver = false, bool useLocalTime = false);
    bool IsCurrentEventAvailableForMe(bool skipEventOver = false, bool useLocalTime = false);
    bool InMasterExperiment { get; }

    /// <summary>Unix seconds.</summary>
    long StartTimestamp { get; }
    long EndTimestamp { get; }

    /// <summary>Below 0 once it is over.</summary>
    int SecondsLeft { get; }

    string GetStatsGenus();
    BlobSaveDictionary GetBlobDataToSave();
    void RestoreFromBlobData(JsonMap savedData);
}

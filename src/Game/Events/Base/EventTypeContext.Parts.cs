using Orvane.Core.Util;

/// <content>
/// The player's part in an event is his for as long as that event goes on, whatever the clock says meanwhile. One that is ahead ends it, and has him join the next:
/// when it is right again, the next one is still to come, and he goes on where he was.
/// </content>
public abstract partial class EventTypeContext
{
    private const string JoinedKey = "joined";
    private const string EarlierKey = "earlier";

    /// <summary>The right clock's event, and one of a clock that was ahead twice.</summary>
    private const int MostEarlier = 2;

    /// <summary>The event whose counters these are.</summary>
    private string _joined = "";

    /// <summary>His parts in the events before, as they were saved; the last one first.</summary>
    private List<JsonMap> _earlier = [];

    /// <summary>It has been joined while the clock was ahead.</summary>
    public bool IsStillToCome => CurrentEventInstance?.StartTimestamp > JXTime.CurrentServerTimeWithOffsetAndFallback + JXTime.SECONDS_IN_A_HOUR;

    /// <summary>What he keeps from one event to the next, by its names in the saved game.</summary>
    protected virtual IEnumerable<string> Lasting => [ReservesKey, OldReservesKey];

    public bool HasJoined(string? id) => !string.IsNullOrEmpty(id) && (id == _joined || _earlier.Exists(part => EventOf(part) == id));

    /// <summary>He takes part in the event that is on offer.</summary>
    /// <returns>Whether it is new to him: then all counters begin anew.</returns>
    public bool Join()
    {
        if (ActivateEvent() == null || CurrentEventId == _joined) return false;
        PutAside();
        var isNew = !TakeUp();
        MarkJoined();
        return isNew;
    }

    /// <summary>The counters are about to begin anew.</summary>
    protected void PutAside()
    {
        if (_joined == "") return;
        var part = (JsonMap)Json.Deserialize(Json.Serialize(GetBlobDataToSave()))!;
        part.Remove(EarlierKey);
        _earlier = [part, .. _earlier.Where(other => EventOf(other) != _joined).Take(MostEarlier - 1)];
        _joined = "";
    }

    /// <summary>His part in the event that is chosen now, if he had one.</summary>
    protected bool TakeUp()
    {
        var id = CurrentEventId;
        if (_earlier.Find(part => EventOf(part) == id) is not { } known) return false;
        var (now, rest) = ((JsonMap)Json.Deserialize(Json.Serialize(GetBlobDataToSave()))!, _earlier.FindAll(part => part != known));
        foreach (var key in Lasting)
            if (now.TryGetValue(key, out var kept)) known[key] = kept;
            else known.Remove(key);
        RestoreFromBlobData(known);
        (CurrentEventId, _earlier) = (id, rest);
        return true;
    }

    /// <summary>He plays: older saves don't say in what.</summary>
    public void MarkJoined() => _joined = CurrentEventId;

    private static string EventOf(JsonMap part) => OrvaneUtil.GetOrDefault(part, JoinedKey, "") ?? "";

    private void SaveParts(BlobSaveDictionary data)
    {
        if (_joined != "") data.Add(JoinedKey, _joined);
        if (_earlier.Count > 0) data.AddObject(EarlierKey, _earlier, true);
    }

    private void RestoreParts(JsonMap savedData)
    {
        _joined = EventOf(savedData);
        _earlier = [.. (savedData.GetValueOrDefault(EarlierKey) as JsonList ?? []).OfType<JsonMap>()];
    }
}

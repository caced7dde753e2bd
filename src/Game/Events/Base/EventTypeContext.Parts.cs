using Orvane.Core.Util;

/// <content>
/// The player's part in an event is his for as long as that event goes on, whatever the clock says meanwhile. One that is ahead ends it, and has him
/// join the next:
/// when it is right again, the next one is still to come, and he goes on where he was. Counters begin anew only here, behind the part that is put aside.
/// </content>
public abstract partial class EventTypeContext
{
    protected const string JoinedKey = "joined";

    private readonly EarlierParts _earlier = new();

    /// <summary>The event whose counters these are; empty when that is over for him.</summary>
    private string _joined = "";

    /// <summary>What he keeps from one event to the next, by its names in the saved game.</summary>
    protected virtual IEnumerable<string> Lasting => [ReservesKey, OldReservesKey];

    public bool HasJoined(string? id) => !string.IsNullOrEmpty(id) && (id == _joined || _earlier.Has(id));

    /// <summary>He takes part in the event that is on offer: where he was, if he has played in it before.</summary>
    public void Join()
    {
        if (ActivateEvent() == null || CurrentEventId == _joined) return;
        PutAside();
        var isKnown = TakeUp();
        MarkJoined();
        if (!isKnown) BeginAnew();
    }

    /// <summary>It is over for him, and nothing of it is left to be seen.</summary>
    public void Leave()
    {
        PutAside();
        BeginAnew();
    }

    /// <summary>
    /// The game begins. An event that is still to come waits: he has joined it while the clock was ahead, or the clock is behind now. One that has
    /// waited, and has ended meanwhile, comes first, since something may be owed there.
    /// </summary>
    /// <param name="state">Where he was when the last game ended.</param>
    /// <returns>Where he goes on; empty for the beginning.</returns>
    public string GoOn(string state)
    {
        var now = JXTime.CurrentServerTimeWithOffsetAndFallback;
        var unended = _earlier.FindUnended(now);
        if (unended == null && StartTimestamp <= now + JXTime.SECONDS_IN_A_HOUR) return state;
        LeaveUnended(state);
        if (unended is not var (round, left)) return "";
        CurrentEventId = round;
        TakeUp();
        MarkJoined();
        return left;
    }

    /// <summary>
    /// A level begins. What he gathers there belongs to the event that runs: if he has joined that, and another one is only being ended here, that one
    /// waits until the next game.
    /// </summary>
    /// <param name="state">Where he is.</param>
    /// <returns>Whether the machine has to begin anew.</returns>
    public bool GoOnWithRunning(string state)
    {
        if (_joined == "" || SecondsLeft >= 0 || EventInstanceScheduler?.GetEventAvailableForMe(false) is not { Id: var running } || !_earlier.Has(running))
            return false;
        LeaveUnended(state);
        return true;
    }

    /// <summary>In case that only the clock was wrong.</summary>
    private void PutAside()
    {
        if (_joined != "") _earlier.PutAside(_joined, GetBlobDataToSave());
        _joined = "";
    }

    /// <summary>He isn't done with it.</summary>
    private void LeaveUnended(string state)
    {
        if (_joined != "") _earlier.Leave(_joined, GetBlobDataToSave(), state, Math.Max(StartTimestamp, EndTimestamp));
        _joined = "";
        BeginAnew();
    }

    /// <summary>He plays: older saves don't say in what.</summary>
    public void MarkJoined() => _joined = CurrentEventId;

    /// <summary>An event that is new to him: all that he counts in it.</summary>
    protected virtual void BeginAnew() { }

    private bool TakeUp()
    {
        if (_earlier.TakeUp(CurrentEventId) is not { } part) return false;
        var now = (JsonMap)Json.Deserialize(Json.Serialize(GetBlobDataToSave()))!;
        foreach (var key in (IEnumerable<string>)[IdKey, EarlierParts.Key, .. Lasting])
            if (now.TryGetValue(key, out var kept)) part[key] = kept;
            else part.Remove(key);
        RestoreFromBlobData(part);
        return true;
    }

    private void SaveParts(BlobSaveDictionary data)
    {
        if (_joined != "") data.Add(JoinedKey, _joined);
        _earlier.Save(data);
    }

    private void RestoreParts(JsonMap savedData)
    {
        _joined = OrvaneUtil.GetOrDefault(savedData, JoinedKey, "") ?? "";
        _earlier.Restore(savedData);
    }
}

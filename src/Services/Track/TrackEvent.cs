namespace Orvane.Qkit.Services.Track;

/// <summary>What is sent: something with a name and a version, or a call in the shape of one.</summary>
public abstract class TrackEventBase
{
    public string? EventName { get; protected init; }
    public string? EventVersion { get; protected init; }
    public bool HighPriority { get; protected init; }
    public string? BatchUuid { get; protected set; } = "";
    public int BatchIndex { get; protected set; } = -1;

    /// <summary>Null for an event of its own.</summary>
    public TrackCallBase? TrackCall { get; protected init; }

    public abstract bool IsValid { get; }
    public abstract string? SerializeData();
}

public sealed class TrackEvent : TrackEventBase, IEquatable<TrackEvent>
{
    public TrackEvent(string? eventName, string? eventVersion, string? serializedData, bool highPriority = false)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(eventName, "eventName");
        checks.NotNullOrEmpty(eventVersion, "eventVersion");
        checks.True(serializedData is ['{', .., '}'], "serializedData is valid");
        if (!checks.IsSuccessful) return;
        (EventName, EventVersion, HighPriority) = (eventName, eventVersion, highPriority);
        Data = new JsonFragment(serializedData![1..^1]);
    }

    public TrackEvent(TrackCallBase? trackCall)
    {
        if (!Preconditions.NotNull(trackCall, "trackCall") || !Preconditions.True(trackCall!.IsValid, "trackCall.IsValid")) return;
        (EventName, EventVersion, TrackCall) = (trackCall.TrackType, "", trackCall);
        (BatchUuid, BatchIndex) = (trackCall.BatchUuid, trackCall.BatchIndex);
        Data = ((JsonTrackCall)trackCall).Json;
    }

    /// <summary>Members without the braces around them.</summary>
    public JsonFragment? Data { get; }

    public override bool IsValid => Data != null;
    public override string? SerializeData() => Data?.ToString();
    public override string ToString() => SerializeData() ?? "";

    public void BatchUuidAndIndex(string? bUuid, int index) => (BatchUuid, BatchIndex) = (bUuid, index);

    public bool Equals(TrackEvent? other) =>
        ReferenceEquals(this, other) || (other != null && EventName == other.EventName && EventVersion == other.EventVersion && Equals(Data, other.Data));

    public override bool Equals(object? obj) => Equals(obj as TrackEvent);
    public override int GetHashCode() => HashCode.Combine(Data, EventName, EventVersion);
}

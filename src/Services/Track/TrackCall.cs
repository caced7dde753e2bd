namespace Orvane.Qkit.Services.Track;

[Flags]
public enum TrackCallTag
{
    None = 0,

    /// <summary>Counts the other calls.</summary>
    HeartbeatStat = 1,

    /// <summary>Whoever counts calls knows this one already.</summary>
    ProcessedThroughBatchedTrackService = 2,
}

/// <summary>One thing that was counted. Its group and its place there name it for good, however often it is sent.</summary>
public abstract class TrackCallBase
{
    /// <summary>One of <see cref="TrackApi"/>.</summary>
    public string? TrackType { get; protected init; }

    public string? BatchUuid { get; set; }
    public int BatchIndex { get; set; }
    public TrackCallTag Tag { get; set; }

    public abstract bool IsValid { get; }
    public abstract string? SerializeData();
}

public sealed class JsonTrackCall : TrackCallBase, IEquatable<JsonTrackCall>
{
    /// <param name="json">Members without the braces around them.</param>
    public JsonTrackCall(JsonFragment? json, string? type, TrackCallTag tag = TrackCallTag.None)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(json, "json");
        checks.NotNullOrEmpty(type, "!string.IsNullOrEmpty(type)");
        checks.True(json?.First is null or '"', "serializedData is valid");
        if (!checks.IsSuccessful) return;
        (Json, TrackType, Tag) = (json, type, tag);
    }

    public JsonTrackCall(JsonFragment? json, string? type, string? batchUuid, int batchIndex, TrackCallTag tag) : this(json, type, tag)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(batchUuid, "batchUuid");
        checks.True(batchIndex >= 0, "batchIndex >= 0");
        if (checks.IsSuccessful) (BatchUuid, BatchIndex) = (batchUuid, batchIndex);
    }

    public JsonFragment? Json { get; }

    public override bool IsValid => Json != null;
    public override string? SerializeData() => Json?.ToString();
    public override string ToString() => SerializeData() ?? "";

    public bool Equals(JsonTrackCall? other) => other != null && Equals(Json, other.Json) && TrackType == other.TrackType;
    public override bool Equals(object? obj) => Equals(obj as JsonTrackCall);
    public override int GetHashCode() => Json?.GetHashCode() ?? 0;
}

using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>An event as a line of a file. A call's line ends with its type and "v1", an event's own with "v2".</summary>
public sealed class TrackJobSerializer(JsonTrackCallFactory trackCallFactory) : IJobSerializer<TrackEventBase>
{
    private const string Version1 = "v1";
    private const string Version2 = "v2";
    private const string KeyTrackCall = "trackCall";
    private const string KeyTrackEvent = "trackEvent";
    private const string KeyEventName = "eventName";
    private const string KeyEventVersion = "eventVersion";
    private const string KeyIsHighPriorityEvent = "isHPEvent";
    private const string KeyBatchUuid = "bUuid";
    private const string KeyBatchIndex = "bIndex";
    private const string KeyTag = "tag";
    private const char AdditionalAttributesDelimiter = '|';

    public string Serialize(TrackEventBase job)
    {
        var map = new JsonMap();
        if (job.TrackCall is { } call)
        {
            map[KeyTrackCall] = call.SerializeData()!;
            AddPlace(map, call.BatchUuid, call.BatchIndex);
            if (call.Tag != TrackCallTag.None) map[KeyTag] = (int)call.Tag;
            return $"{Json.Serialize(map)},{call.TrackType}{AdditionalAttributesDelimiter}{Version1}";
        }

        map[KeyEventName] = job.EventName!;
        map[KeyEventVersion] = job.EventVersion!;
        map[KeyIsHighPriorityEvent] = job.HighPriority;
        map[KeyTrackEvent] = job.SerializeData()!;
        AddPlace(map, job.BatchUuid, job.BatchIndex);
        return $"{Json.Serialize(map)},{AdditionalAttributesDelimiter}{Version2}";
    }

    /// <summary>Null for a line that nobody understands. Old ones hold a call's bare members and its type.</summary>
    public TrackEventBase Deserialize(string data, string additional)
    {
        var parts = additional.Split(AdditionalAttributesDelimiter);
        if (!Preconditions.True(parts.Length is 1 or 2, "invalid additional attributes count; expected = 1 or 2, actual = {0}", parts.Length)) return null!;
        if (parts.Length == 1) return new TrackEvent(trackCallFactory.FromString(data, parts[0], TrackCallTag.None));
        if (!Preconditions.True(parts[1] is Version1 or Version2, $"version; expected = {Version1} or {Version2}, actual = {{0}}", parts[1])) return null!;
        if (Json.Deserialize(data) is not JsonMap map)
        {
            Preconditions.Fail("Statement is not true.", $"Json.Deserialize({parts[1]}/data) is Dictionary<string, object>");
            return null!;
        }

        var (group, index) = (OrvaneUtil.GetOrDefault(map, KeyBatchUuid, ""), OrvaneUtil.GetOrDefault(map, KeyBatchIndex, -1));
        var hasPlace = index >= 0 && group != "";
        if (parts[1] == Version1)
        {
            var (text, tag) = (OrvaneUtil.GetOrDefault(map, KeyTrackCall, ""), (TrackCallTag)OrvaneUtil.GetOrDefault(map, KeyTag, 0));
            return new TrackEvent(hasPlace ? trackCallFactory.FromString(text, parts[0], group, index, tag) : trackCallFactory.FromString(text, parts[0], tag));
        }

        var item = new TrackEvent(
            OrvaneUtil.GetOrDefault(map, KeyEventName, ""), OrvaneUtil.GetOrDefault(map, KeyEventVersion, ""),
            $"{{{OrvaneUtil.GetOrDefault(map, KeyTrackEvent, "")}}}",
            OrvaneUtil.GetOrDefault(map, KeyIsHighPriorityEvent, false));
        if (hasPlace) item.BatchUuidAndIndex(group, index);
        return item;
    }

    private static void AddPlace(JsonMap map, string? group, int index)
    {
        if (string.IsNullOrEmpty(group)) return;
        map[KeyBatchUuid] = group;
        map[KeyBatchIndex] = index;
    }
}

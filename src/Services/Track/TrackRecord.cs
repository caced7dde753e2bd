using System.Globalization;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>Writes the members of one record, in the order of the calls.</summary>
internal sealed class TrackRecord
{
    public JsonFragment Json { get; } = new();

    public TrackRecord Put(string key, string? value)
    {
        Json.Put(key, value);
        return this;
    }

    public TrackRecord Put(string key, long value)
    {
        Json.Put(key, value);
        return this;
    }

    public TrackRecord Put(string key, long? value)
    {
        if (value is { } number) return Put(key, number);
        Json.PutNull(key);
        return this;
    }

    public TrackRecord Put(string key, double value)
    {
        Json.Put(key, value);
        return this;
    }

    public TrackRecord Put(string key, DateTime time) => Put(key, TimeUtil.DateTimeToTimestamp(time));

    public TrackRecord IfSet(string key, string? value) => string.IsNullOrEmpty(value) ? this : Put(key, value);

    /// <summary>Numbers, truths and times as such, ids of players as texts.</summary>
    public TrackRecord IfSet<T>(string key, T? value, bool asText = false) where T : struct
    {
        switch (value)
        {
            case null: break;
            case bool truth when !asText: Json.Put(key, truth); break;
            case bool truth: Json.Put(key, truth ? "true" : "false"); break;
            case double number: Json.Put(key, number); break;
            case DateTime time: Json.Put(key, TimeUtil.DateTimeToTimestamp(time)); break;
            case Pid or Snuid: Json.Put(key, value.ToString()); break;
            case Qid id when !asText: Json.Put(key, id.Value); break;
            case Qid id: Json.Put(key, id.ToString()); break;
            default:
                var whole = Convert.ToInt64(value, CultureInfo.InvariantCulture);
                if (asText) Json.Put(key, whole.ToString(CultureInfo.InvariantCulture));
                else Json.Put(key, whole);
                break;
        }

        return this;
    }

    /// <summary>Somebody's ids as texts; also none of them, but not null.</summary>
    public TrackRecord List<T>(string key, IEnumerable<T>? values)
    {
        if (values != null) Json.PutSerialized(key, Orvane.Core.JsonUtil.Json.Serialize(values.Select(static value => value?.ToString()))!);
        return this;
    }

    /// <summary>When it happened: now, unless somebody says otherwise.</summary>
    public TrackRecord Stamp(DateTime? time) => Put("clientDeviceTs", time ?? TimeUtil.CurrentDateTime);

    public TrackRecord Headings(Taxonomy? taxonomy) =>
        IfSet("kingdom", taxonomy?.Kingdom)
            .IfSet("phylum", taxonomy?.Phylum)
            .IfSet("class", taxonomy?.Class)
            .IfSet("family", taxonomy?.Family)
            .IfSet("genus", taxonomy?.Genus);

    public TrackRecord OverrideHeadings(Taxonomy? taxonomy) =>
        IfSet("overrideKingdom", taxonomy?.Kingdom).IfSet("overridePhylum", taxonomy?.Phylum).IfSet("overrideClass", taxonomy?.Class)
            .IfSet("overrideFamily", taxonomy?.Family).IfSet("overrideGenus", taxonomy?.Genus);

    public TrackRecord OverrideKeys(params ReadOnlySpan<string?> keys)
    {
        for (var i = 0; i < keys.Length; i++) IfSet("overrideKey" + (char)('1' + i), keys[i]);
        return this;
    }

    public JsonTrackCall As(TrackApi api) => new(Json, api.TrackType);
}

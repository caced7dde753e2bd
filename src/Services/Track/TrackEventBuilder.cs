using System.Globalization;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>Gathers what an event tells, sorted by name.</summary>
public sealed class TrackEventBuilder
{
    private const string Stamp = "clientDeviceTs";

    private readonly string? eventName;
    private readonly string? eventVersion;
    private readonly SortedDictionary<string, object> data = [];
    private bool highPriority;
    private long? clientDeviceTs;

    public TrackEventBuilder(string eventName, string eventVersion)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(eventName, "eventName");
        checks.NotNullOrEmpty(eventVersion, "eventVersion");
        if (checks.IsSuccessful) (this.eventName, this.eventVersion) = (eventName, eventVersion);
    }

    public TrackEventBuilder HighPriority()
    {
        highPriority = true;
        return this;
    }

    /// <summary>When it happened, if the data doesn't say so.</summary>
    public TrackEventBuilder ClientDeviceTs(long? seconds)
    {
        clientDeviceTs = seconds;
        return this;
    }

    /// <summary>An empty text counts, null doesn't.</summary>
    public TrackEventBuilder Datum(string key, object? value)
    {
        if (Preconditions.NotNullOrEmpty(key, "key") && value != null) data[key] = value;
        return this;
    }

    public TrackEventBuilder DatumIfSet(string key, string? value) => string.IsNullOrEmpty(value) ? this : Datum(key, value);

    /// <summary>A number, a truth, or somebody's id.</summary>
    public TrackEventBuilder DatumIfSet<T>(string key, T? value, bool asString = false) where T : struct => value switch
    {
        null => this,
        DateTime date => date == default ? this : Datum(key, date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)),
        Snuid id => Datum(key, id.ToString()),
        Qid or Pid when !asString => Datum(key, long.TryParse(value.ToString(), CultureInfo.InvariantCulture, out var number) ? number : 0),
        Enum when !asString => Datum(key, Convert.ToInt64(value, CultureInfo.InvariantCulture)),
        Enum => Datum(key, Convert.ToInt64(value, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)),
        bool truth when asString => Datum(key, truth ? "true" : "false"),
        _ => Datum(key, asString ? Convert.ToString(value, CultureInfo.InvariantCulture) : value),
    };

    public TrackEventBuilder DatumSetEmptyIfNotSet(string key, string? text) => Datum(key, text ?? "");

    /// <summary>Null when there is nothing to tell.</summary>
    public TrackEvent? Build()
    {
        if (!Preconditions.True(data.Count > 0, "track data is valid")) return null;
        data.TryAdd(Stamp, clientDeviceTs ?? TimeUtil.CurrentTimestamp);
        var map = new JsonMap();
        foreach (var (key, value) in data) map[key] = value;
        return new TrackEvent(eventName, eventVersion, Json.Serialize(map), highPriority);
    }
}

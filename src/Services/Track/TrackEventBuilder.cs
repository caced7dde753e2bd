using System.Globalization;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>Gathers what an event tells, sorted by name.</summary>
public sealed class TrackEventBuilder
{
    private const string Stamp = "clientDeviceTs";

    private readonly string? _eventName;
    private readonly string? _eventVersion;
    private readonly SortedDictionary<string, object> _data = [];
    private bool _highPriority;
    private long? _clientDeviceTs;

    public TrackEventBuilder(string eventName, string eventVersion)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(eventName, "eventName");
        checks.NotNullOrEmpty(eventVersion, "eventVersion");
        if (checks.IsSuccessful) (_eventName, _eventVersion) = (eventName, eventVersion);
    }

    public TrackEventBuilder HighPriority()
    {
        _highPriority = true;
        return this;
    }

    /// <summary>When it happened, if the data doesn't say so.</summary>
    public TrackEventBuilder ClientDeviceTs(long? seconds)
    {
        _clientDeviceTs = seconds;
        return this;
    }

    /// <summary>An empty text counts, null doesn't.</summary>
    public TrackEventBuilder Datum(string key, object? value)
    {
        if (Preconditions.NotNullOrEmpty(key, "key") && value != null) _data[key] = value;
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
        if (!Preconditions.True(_data.Count > 0, "track data is valid")) return null;
        _data.TryAdd(Stamp, _clientDeviceTs ?? TimeUtil.CurrentTimestamp);
        var map = new JsonMap();
        foreach (var (key, value) in _data) map[key] = value;
        return new TrackEvent(_eventName, _eventVersion, Json.Serialize(map), _highPriority);
    }
}

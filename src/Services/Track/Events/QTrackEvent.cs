using System.Globalization;

namespace Orvane.Qkit.Services.Track;

/// <summary>Something with a name, a version, and words of its own for what it tells.</summary>
public abstract class QTrackEvent(string name, string version)
{
    private readonly Dictionary<string, object> _data = [];

    /// <summary>Null when it tells nothing. It can be asked again.</summary>
    public TrackEventBase? ToTrackEvent()
    {
        var builder = new TrackEventBuilder(name, version);
        foreach (var (key, value) in _data) builder.Datum(key, value);
        return builder.Build();
    }

    /// <summary>Null takes it out again.</summary>
    protected void Put(string key, object? value)
    {
        if (value == null) _data.Remove(key);
        else _data[key] = value;
    }

    /// <summary>An empty text counts as none.</summary>
    protected void PutIfSet(string key, string? value) => Put(key, value is "" ? null : value);

    /// <summary>The word at that place; the first for what has none.</summary>
    protected static string Word<T>(T value, params ReadOnlySpan<string> words) where T : struct, Enum =>
        words[Convert.ToInt32(value, CultureInfo.InvariantCulture) is var place && place >= 0 && place < words.Length ? place : 0];

    protected static string? Text(long? value) => value?.ToString(CultureInfo.InvariantCulture);
}

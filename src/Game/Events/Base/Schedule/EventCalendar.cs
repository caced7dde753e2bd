using System.Globalization;

/// <summary>
/// Which event runs when. The publisher says it, for some weeks ahead, so that a game without a network knows it, too. An event comes round
/// again: its name then ends in the number of the round, GatherEvent001_c067, so that what is saved about one never meets the next.
/// </summary>
public static class EventCalendar
{
    public const string Setting = "event_calendar";

    private const string Round = "_c";

    private static string? _text;
    private static List<Entry> _entries = [];

    /// <summary>In the order of their beginning.</summary>
    public static IReadOnlyList<Entry> Entries
    {
        get
        {
            string text = JXProtoDatabase.GetSetting(Setting);
            if (text == _text) return _entries;
            _text = text;
            return _entries = [.. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(Read)
                .OfType<Entry>()
                .OrderBy(static entry => entry.Start)];
        }
    }

    /// <summary>The round of the event that runs now, for features that keep a calendar of their own and no list of events.</summary>
    public static Entry? Running(string eventName) =>
        Entries.LastOrDefault(entry =>
            entry.EventName == eventName && JXTime.CurrentServerTimeWithOffsetAndFallback is var now && entry.Start <= now && now < entry.End);

    /// <summary>The name without the number of its round: that of its record.</summary>
    public static string NameOf(string id)
    {
        var end = id.LastIndexOf(Round, StringComparison.Ordinal);
        return end > 0 && int.TryParse(id.AsSpan(end + Round.Length), NumberStyles.None, CultureInfo.InvariantCulture, out _) ? id[..end] : id;
    }

    private static Entry? Read(string text)
    {
        if (text.Split(' ') is [var id, var start, var duration] && long.TryParse(start, NumberStyles.None, CultureInfo.InvariantCulture, out var begin)
            && long.TryParse(duration, NumberStyles.None, CultureInfo.InvariantCulture, out var seconds) && seconds > 0) return new(id, begin, seconds);
        StageLog.Warning($"The calendar of events can't be read at \"{text}\": that event is left out.");
        return null;
    }

    /// <param name="Start">Unix seconds.</param>
    /// <param name="Duration">Seconds.</param>
    public sealed record Entry(string Id, long Start, long Duration)
    {
        public string EventName => NameOf(Id);
        public long End => Start + Duration;
    }
}

using System.Globalization;

namespace Orvane.Core.Util;

/// <summary>
/// How often something was given on which day. Each day has its own count: when the clock goes to and fro, one that comes again gives nothing again, and nobody
/// waits for a day on which it once stood.
/// </summary>
public sealed class DailyCount
{
    private const int DaysKept = 8;

    /// <summary>The one that was counted last stands last.</summary>
    private readonly List<(long Day, int Count)> _days = [];

    public int this[long day]
    {
        get => _days.Find(one => one.Day == day).Count;
        set
        {
            _days.RemoveAll(one => one.Day == day);
            _days.Add((day, value));
            if (_days.Count > DaysKept) _days.RemoveAt(0);
        }
    }

    /// <summary>For the saved game: "20571:1 20573:2".</summary>
    public override string ToString() => string.Join(' ', _days.Select(static one => FormattableString.Invariant($"{one.Day}:{one.Count}")));

    public void Restore(string? text)
    {
        _days.Clear();
        foreach (var one in (text ?? "").Split(' '))
            if (one.Split(':') is [var day, var count]
                && long.TryParse(day, CultureInfo.InvariantCulture, out var number)
                && int.TryParse(count, CultureInfo.InvariantCulture, out var times))
                this[number] = times;
    }
}

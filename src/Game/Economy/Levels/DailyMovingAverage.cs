/// <summary>
/// Totals of the last days on which there was anything to count, and their average. Days without are no zeros: they are
/// left out.
/// </summary>
public class DailyMovingAverage
{
    private readonly SortedDictionary<int, int> _values;
    private readonly int _numDays;

    public DailyMovingAverage(int numDays) : this(numDays, []) { }

    public DailyMovingAverage(int numDays, SortedDictionary<int, int> values)
    {
        _numDays = Math.Max(1, numDays);
        _values = values;
    }

    /// <summary>0 begins the day.</summary>
    public void Add(int delta)
    {
        var today = JXTime.ToUniversalTime(JXTime.CurrentLocalTimeWithOffset);
        AddAtDate(delta, today.Year * 65536 + today.DayOfYear);
        Purge();
    }

    /// <param name="day">The year, and in the lower 16 bits the day of the year.</param>
    public void AddAtDate(int delta, int day) => _values[day] = _values.GetValueOrDefault(day) + delta;

    /// <summary>Forgets the oldest days beyond the limit.</summary>
    public void Purge()
    {
        while (_values.Count > _numDays) _values.Remove(_values.Keys.First());
    }

    public float GetAverage() => _values.Count == 0 ? 0 : _values.Values.Sum(total => (long)total) / (float)_values.Count;

    /// <summary>Adds saved days to those that are there.</summary>
    public void Setup(List<long>? packed)
    {
        foreach (var day in packed ?? []) AddAtDate((int)day, (int)(day >> 32));
        Purge();
    }

    /// <summary>Each day as one number: its date in the upper half, its total in the lower.</summary>
    public List<long> ToPackedList() => [.. _values.Select(day => ((long)day.Key << 32) + day.Value)];
}

/// <summary>
/// When which lantern can be won. The game's data say it once; after the last time the first comes again, under a name of its own, so that the fair
/// never ends and nothing that was won counts for the next time.
/// </summary>
public sealed class GoldenTicketCalendar
{
    private const string RepeatSetting = "golden_ticket_timeframes_repeat";
    private const string CopyMark = "_c";

    private readonly ProtoGoldenTicketTimeframe[] _records;
    private readonly long _first;
    private readonly long _round;
    private IReadOnlyList<ProtoGoldenTicketTimeframe> _near = [];
    private long _shown = -1;

    public GoldenTicketCalendar()
    {
        _records = [.. (JXProtoDatabase.GetDataByType<ProtoGoldenTicketTimeframe>(true) ?? []).Values];
        foreach (var record in _records) record.SetupTimestamp();
        if (_records.Length == 0 || !JXProtoDatabase.GetSetting(RepeatSetting)) return;
        _first = _records.Min(static record => record.startTimestamp);
        _round = _records.Max(static record => record.EndTimestamp) - _first;
    }

    /// <summary>All that lie near that time, in the order of the data.</summary>
    public IReadOnlyList<ProtoGoldenTicketTimeframe> Near(long time)
    {
        if (_round <= 0) return _records;
        var round = Math.Max(0, (time - _first) / _round);
        if (round == _shown) return _near;
        _shown = round;
        return _near = [.. from number in (long[])[round - 1, round, round + 1] where number >= 0 from record in _records select Copy(record, number)];
    }

    public ProtoGoldenTicketTimeframe? Find(string? id)
    {
        if (string.IsNullOrEmpty(id)) return null;
        if (Array.Find(_records, record => record.id == id) is { } own) return own;
        var mark = id.LastIndexOf(CopyMark, StringComparison.Ordinal);
        return mark > 0
            && _round > 0
            && long.TryParse(id.AsSpan(mark + CopyMark.Length), out var number)
            && number > 0
            && Array.Find(_records, record => record.id == id[..mark]) is { } record
            ? Copy(record, number) : null;
    }

    private ProtoGoldenTicketTimeframe Copy(ProtoGoldenTicketTimeframe record, long number) =>
        number == 0 ? record : record.Again(FormattableString.Invariant($"{record.id}{CopyMark}{number}"), record.startTimestamp + number * _round);
}

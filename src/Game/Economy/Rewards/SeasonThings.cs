/// <summary>What seasons have left to the player, by its ids: for good, or until the season's end.</summary>
internal sealed class SeasonThings(string key, string timedKey)
{
    private const int Most = 10;

    private readonly List<string> _kept = [];
    private string? _timed;
    private long _until;

    /// <summary>The oldest first.</summary>
    public IEnumerable<string> All => _timed != null && !HasExpired ? _kept.Append(_timed).Distinct() : _kept;

    public bool HasExpired => _timed != null && JXTime.CurrentServerTimeWithOffset >= _until;

    /// <param name="until">0 for good. One at a time is lent.</param>
    public void Add(string thing, long until)
    {
        if (until != 0) (_timed, _until) = (thing, until);
        else if (!_kept.Contains(thing)) _kept.Add(thing);
        if (All.Count() > Most) _kept.RemoveAt(0);
    }

    /// <summary>What was lent and is taken back; null if nothing is.</summary>
    public string? TakeBack(bool evenEarly)
    {
        if (_timed is not { } thing || !evenEarly && !HasExpired) return null;
        _timed = null;
        return _kept.Contains(thing) ? null : thing;
    }

    public void Save(BlobSaveDictionary section)
    {
        var kept = new BlobSaveList();
        foreach (var thing in _kept) kept.Add(thing);
        section.Add(key, kept);
        if (_timed != null) section.Add(timedKey, new BlobSaveDictionary { { _timed, _until } });
    }

    public void Restore(JsonMap section)
    {
        _kept.Clear();
        _kept.AddRange((section.GetValueOrDefault(key) as JsonList ?? []).OfType<string>());
        _timed = (section.GetValueOrDefault(timedKey) as JsonMap)?.Keys.FirstOrDefault();
        if (_timed != null) _until = OrvaneUtil.GetOrDefault((JsonMap)section[timedKey]!, _timed, 0L);
    }
}

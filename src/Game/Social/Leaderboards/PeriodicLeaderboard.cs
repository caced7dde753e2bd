/// <summary>A board that begins anew each period.</summary>
public abstract class PeriodicLeaderboard(ProtoPeriodicLeaderboard record) : AbstractLeaderboard
{
    private const string UnendedKey = "ne";

    /// <summary>Periods that the clock has gone back behind: it was ahead, or is behind now. When they are over, their end is told all the same.</summary>
    private readonly List<long> _unended = [];

    public ProtoPeriodicLeaderboard PeriodicData => record;
    public override ProtoAbstractLeaderboard ProtoData => record;

    /// <summary>Whether now is a good moment; without one every moment is.</summary>
    public Func<bool>? CanUpdate { get; set; }

    public override long StartTimestamp => Math.Max(record.startDateTimestamp, GetPeriodicStartTimeForTimestamp(Now));
    public long NextStartTimestamp => StartTimestamp + (Now < record.startDateTimestamp ? 0 : record.periodSeconds);

    /// <summary>-1 before the first one.</summary>
    public long GetPeriodNumber(long time) =>
        time < record.startDateTimestamp ? -1 : record.periodSeconds == 0 ? 0 : (time - record.startDateTimestamp) / record.periodSeconds;

    /// <inheritdoc cref="GetPeriodNumber"/>
    public long GetPeriodicStartTimeForTimestamp(long time) =>
        GetPeriodNumber(time) is >= 0 and var number ? record.startDateTimestamp + number * record.periodSeconds : -1;

    public long GetEndTimestampForStartTimestamp(long time) => GetPeriodicStartTimeForTimestamp(time) + record.durationSeconds;
    public override bool WasActiveAtTime(long time) => GetPeriodicStartTimeForTimestamp(time) is >= 1 and var start && time < start + record.durationSeconds;
    public override void Initialize() => HandleLeaderboardStartOrRollover();

    public override void UpdateLeaderboard()
    {
        if (JXTime.CurrentServerTime < 1 || CanUpdate?.Invoke() == false) return;
        HandleLeaderboardStartOrRollover();
        if (IsActive)
        {
            RefreshScores();
            NextUpdate = Math.Min(Now + Math.Max(record.updateFrequencySeconds, MIN_UPDATE_INTERVAL_SECONDS), EndTimestamp);
        }
        else
        {
            NextUpdate = NextStartTimestamp;
        }
    }

    public void UpdateAtNextConvenience() => NextUpdate = 0;

    /// <summary>Only a wrong clock has ended it.</summary>
    public void TellEndLater(long startTimestamp)
    {
        if (!_unended.Contains(startTimestamp)) _unended.Add(startTimestamp);
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var saved = base.GetBlobDataToSave();
        if (_unended.Count > 0) saved.AddObject(UnendedKey, _unended, true);
        return saved;
    }

    public override void RestoreFromBlobData(JsonMap data)
    {
        base.RestoreFromBlobData(data);
        _unended.Clear();
        _unended.AddRange(OrvaneUtil.GetList<long>(data, UnendedKey) ?? []);
    }

    /// <summary>The period that began then is over. It is told once, also when the game wasn't there at that moment.</summary>
    protected abstract void TurnoverLeaderboardData(long lastActiveStartTimestamp);

    /// <summary>It isn't the one that ran here last.</summary>
    protected abstract void TellLateEnd(long startTimestamp);

    protected abstract void RefreshScores();

    private void HandleLeaderboardStartOrRollover()
    {
        if (JXTime.CurrentServerTime < 1) return;
        var (now, last) = (Now, LastUpdate);
        LastUpdate = now;
        if (WasActiveAtTime(last) && GetPeriodicStartTimeForTimestamp(last) is var start)
        {
            if (now >= start && now < GetEndTimestampForStartTimestamp(last)) return;
            if (now < start) TellEndLater(start);
            else _unended.Remove(start);
            foreach (var other in _unended.FindAll(other => now >= GetEndTimestampForStartTimestamp(other)).Order())
            {
                _unended.Remove(other);
                TellLateEnd(other);
            }

            if (now >= start) TurnoverLeaderboardData(start);
        }

        if (IsActive) SetupLeaderboard();
    }
}

/// <summary>A board that begins anew each period.</summary>
public abstract class PeriodicLeaderboard(ProtoPeriodicLeaderboard record) : AbstractLeaderboard
{
    public ProtoPeriodicLeaderboard PeriodicData => record;
    public override ProtoAbstractLeaderboard ProtoData => record;

    /// <summary>Whether now is a good moment; without one every moment is.</summary>
    public Func<bool>? CanUpdate { get; set; }

    public override long StartTimestamp => Math.Max(record.startDateTimestamp, GetPeriodicStartTimeForTimestamp(Now));
    public long NextStartTimestamp => StartTimestamp + (Now < record.startDateTimestamp ? 0 : record.periodSeconds);

    /// <summary>-1 before the first one.</summary>
    public long GetPeriodNumber(long time) => time < record.startDateTimestamp ? -1 : record.periodSeconds == 0 ? 0 : (time - record.startDateTimestamp) / record.periodSeconds;

    /// <inheritdoc cref="GetPeriodNumber"/>
    public long GetPeriodicStartTimeForTimestamp(long time) => GetPeriodNumber(time) is >= 0 and var number ? record.startDateTimestamp + number * record.periodSeconds : -1;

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

    /// <summary>The period that began then is over. It is told once, also when the game wasn't there at that moment.</summary>
    protected abstract void TurnoverLeaderboardData(long lastActiveStartTimestamp);

    protected abstract void RefreshScores();

    private void HandleLeaderboardStartOrRollover()
    {
        if (JXTime.CurrentServerTime < 1) return;
        var (now, last) = (Now, LastUpdate);
        LastUpdate = now;
        if (WasActiveAtTime(last) && now >= GetPeriodicStartTimeForTimestamp(last)) // a clock that was ahead for a while has ended nothing
        {
            if (now < GetEndTimestampForStartTimestamp(last)) return;
            TurnoverLeaderboardData(GetPeriodicStartTimeForTimestamp(last));
        }

        if (IsActive) SetupLeaderboard();
    }
}

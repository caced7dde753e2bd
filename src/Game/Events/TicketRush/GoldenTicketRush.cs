/// <summary>One evening at the fair: from the ticket until the candle is down, or the last stall is won.</summary>
public sealed class GoldenTicketRush
{
    /// <summary>Where a row is asked for, the stall at which the whole row is at stake; -1 for none.</summary>
    private int _atStake = -1;

    /// <summary>What the clock said when the candle was lit.</summary>
    private readonly long _lit;

    public GoldenTicketRush(long startTime) => StartTime = _lit = startTime;

    public GoldenTicketRush(JsonMap saved, GoldenTicketCalendar calendar)
    {
        StartTime = OrvaneUtil.GetOrDefault(saved, "st", 0L);
        _lit = OrvaneUtil.GetOrDefault(saved, "li", StartTime);
        Duration = OrvaneUtil.GetOrDefault(saved, "du", 0);
        Timeframe = calendar.Find(OrvaneUtil.GetOrDefault(saved, "tf", ""));
        TicketsUsed = OrvaneUtil.GetOrDefault(saved, "tu", 0);
        Theme = (GoldenTicketTheme)OrvaneUtil.GetOrDefault(saved, "th", 0);
        LevelSetChosen = OrvaneUtil.GetOrDefault(saved, "ls", -1);
        HasRushEnded = OrvaneUtil.GetOrDefault(saved, "re", false);
        LastLevelBeat = Math.Clamp(OrvaneUtil.GetOrDefault(saved, "pr", 0), 0, GoldenTicketManager.NumberOfLevelsInStage);
        _atStake = OrvaneUtil.GetOrDefault(saved, "as", -1);
    }

    public long StartTime { get; private set; }

    /// <summary>In seconds, with what was added.</summary>
    public int Duration { get; set; }

    public int TicketsUsed { get; init; }
    public GoldenTicketTheme Theme { get; init; }

    /// <summary>Which of the evenings of its kind it is.</summary>
    public int LevelSetChosen { get; init; } = -1;

    /// <summary>What was to be won when it began.</summary>
    public ProtoGoldenTicketTimeframe? Timeframe { get; init; }

    /// <summary>How many stalls are won.</summary>
    public int LastLevelBeat { get; private set; }

    /// <summary>All of them are, and everything is paid: it only has to be put away.</summary>
    public bool HasRushEnded { get; private set; }

    public long EndTime => StartTime + Duration;

    public bool HasRushExpired => SecondsLeft == 0 && EndTime != GoldenTicketManager.Now;

    public int SecondsLeft => (int)new Rest(EndTime, Duration).Left(GoldenTicketManager.Now);

    /// <summary>How much of the candle is left, from 1 to 0.</summary>
    public float Left => Duration < 1 ? 0 : Math.Clamp((float)SecondsLeft / Duration, 0, 1);

    public string GetFormattedTimeToEnd() => LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(SecondsLeft);

    /// <summary>
    /// It was lit while the clock was ahead, and burns from now on. Or the clock is behind now: when that is right again, the time meanwhile didn't count.
    /// </summary>
    public void CorrectStart(long now)
    {
        if (StartTime > now + JXTime.SECONDS_IN_A_HOUR) StartTime = now;
        else if (now >= _lit) StartTime = _lit;
    }

    public void GrantExtraDuration(int extraDuration) => Duration += extraDuration;

    public void SetRushEndFlag() => HasRushEnded = true;

    /// <summary>Where a row of wins is asked for, whoever loses or leaves begins with the first stall again; so does who closes the game.</summary>
    public void LevelStarted(int index)
    {
        if (GoldenTicketManager.UseStreak && index == LastLevelBeat) (LastLevelBeat, _atStake) = (0, index);
    }

    /// <summary>False for a stall that was won before.</summary>
    public bool LevelWon(int index)
    {
        if (index < 0 || (index != LastLevelBeat && index != _atStake)) return false;
        (LastLevelBeat, _atStake) = (index + 1, -1);
        return true;
    }

    public BlobSaveDictionary GetBlobSaveData()
    {
        var saved = new BlobSaveDictionary { { "st", StartTime }, { "du", Duration } };
        if (Timeframe != null) saved.Add("tf", Timeframe.id);
        saved.Add("tu", TicketsUsed);
        saved.Add("th", (int)Theme);
        saved.Add("ls", LevelSetChosen);
        saved.Add("re", HasRushEnded);
        saved.Add("pr", LastLevelBeat);
        if (_atStake > 0) saved.Add("as", _atStake);
        if (_lit != StartTime) saved.Add("li", _lit);
        return saved;
    }
}

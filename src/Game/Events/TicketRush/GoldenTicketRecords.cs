using Orvane.Core.Util;

/// <summary>
/// What the fair has paid, evening by evening. It is noted down only where somebody helps players who miss something: he reads it in their saved games.
/// </summary>
public sealed class GoldenTicketRecords(GoldenTicketManager fair)
{
    private AdminToolCurrentRushHelper? _currentRushDataStore;

    public static bool IsCsRequirementGTV2Enabled =>
        string.Equals(JXProtoDatabase.GetSetting("golden_tickets_cs_req_gtv2_enable"), "ON", StringComparison.OrdinalIgnoreCase);

    /// <summary>This evening: the stalls that were won, by their place.</summary>
    public JsonMap LevelGrantDataDictionary { get; private set; } = [];

    /// <summary>This week: its evenings, by their number.</summary>
    public JsonMap AllRushData { get; private set; } = [];

    /// <summary>The weeks before it, by their beginning.</summary>
    public JsonMap WeeklyRushData { get; private set; } = [];

    /// <summary>The places in its ranking, by the beginning of each week.</summary>
    public JsonMap LeaderboardData { get; private set; } = [];

    /// <summary>He takes part in this week's ranking.</summary>
    public bool IsCurrentLBUnlocked { get; private set; }

    /// <summary>Since when he does.</summary>
    public long CurrentLBUnlockTime { get; private set; }

    private static int sizeofARD => JXProtoDatabase.GetSetting("golden_tickets_weekly_rush_save_size");
    private static int sizeofWRD => JXProtoDatabase.GetSetting("golden_tickets_weeks_of_rush_stored");

    /// <summary>What he gets on the way back from a stall still belongs to that one.</summary>
    internal void UpdateResourceChangedInGTData(string item, int delta)
    {
        if (!IsCsRequirementGTV2Enabled || !fair.IsEventOngoing) return;
        if (_currentRushDataStore is { levelWon: true } && !GoldenTicketManager.InGoldenTicketLevel) _currentRushDataStore = null;
        (_currentRushDataStore ??= new()).Add(item, delta);
    }

    /// <param name="levelNumber">The stall's place, from 1.</param>
    internal void SaveDataInLevelGrantDataDict(int levelNumber)
    {
        if (!IsCsRequirementGTV2Enabled) return;
        if (_currentRushDataStore is not { levelWon: false } record) _currentRushDataStore = record = new();
        (record.levelWon, record.timeStamp, record.weekNumber, record.actualLevelNum) =
            (true, GoldenTicketManager.Now, fair.WeekNumber, fair.GetLastCompletedLevel()?.levelNum ?? 0);
        LevelGrantDataDictionary.TryAdd($"{levelNumber}", record.getBlobSaveDictionary());
        SaveLBUnlockStatus();
    }

    private void SaveLBUnlockStatus()
    {
        if (fair.LeaderboardHelper is not { IsEligibleForLeaderboard: true, Leaderboard: { IsActive: true } board })
            (IsCurrentLBUnlocked, CurrentLBUnlockTime) = (false, 0);
        else if (CurrentLBUnlockTime < board.StartTimestamp) (IsCurrentLBUnlocked, CurrentLBUnlockTime) = (true, GoldenTicketManager.Now);
    }

    /// <summary>The evening is over. With the first one of a week, those of the last go to the weeks before.</summary>
    internal void SaveWeeklyRushData()
    {
        if (!IsCsRequirementGTV2Enabled) return;
        var last = AllRushData.Values.OfType<JsonMap>()
            .SelectMany(static evening => evening.Values.OfType<JsonMap>())
            .Select(static stall => OrvaneUtil.GetOrDefault(stall, "TimeStamp", 0L))
            .DefaultIfEmpty()
            .Max();
        if (last > 0 && fair.LeaderboardHelper.GetWeekOf(last) is var week && week < fair.LeaderboardHelper.GetWeekOf(GoldenTicketManager.Now))
        {
            var evenings = OrvaneUtil.GetDictionary(WeeklyRushData, $"{week}") ?? []; // a clock that was ahead may have ended it before
            foreach (var (number, evening) in AllRushData) evenings[number] = evening;
            WeeklyRushData[$"{week}"] = evenings;
            AllRushData = [];
        }

        AllRushData.TryAdd($"{fair.RushesCompleted}", LevelGrantDataDictionary);
        (LevelGrantDataDictionary, _currentRushDataStore) = ([], null);
        (AllRushData, WeeklyRushData) = (KeepLast(AllRushData, sizeofARD), KeepLast(WeeklyRushData, sizeofWRD));
    }

    private static JsonMap KeepLast(JsonMap records, int most) =>
        new(records.OrderBy(static record => long.TryParse(record.Key, out var number) ? number : 0).TakeLast(most));

    /// <summary>Once for each round.</summary>
    internal void SaveLeaderboardData(LeaderboardInfo result)
    {
        if (IsCsRequirementGTV2Enabled) LeaderboardData.TryAdd($"{result.StartTime}", result.getBlobSaveDictionary());
    }

    internal void Save(BlobSaveDictionary data)
    {
        if (!IsCsRequirementGTV2Enabled) return;
        data.AddObject("rgd", LevelGrantDataDictionary, true);
        data.AddObject("ard", AllRushData, true);
        data.AddObject("wrd", WeeklyRushData, true);
        data.Add("clbu", IsCurrentLBUnlocked);
        data.Add("clbut", CurrentLBUnlockTime);
        data.AddObject("lbdsl", LeaderboardData, true);
    }

    /// <summary>Also while nothing is noted down: the publisher may say only later that it is.</summary>
    internal void Restore(JsonMap data)
    {
        _currentRushDataStore = null;
        (LevelGrantDataDictionary, AllRushData, WeeklyRushData, LeaderboardData) = (Read("rgd"), Read("ard"), Read("wrd"), Read("lbdsl"));
        (IsCurrentLBUnlocked, CurrentLBUnlockTime) = (OrvaneUtil.GetOrDefault(data, "clbu", false), OrvaneUtil.GetOrDefault(data, "clbut", 0L));

        JsonMap Read(string key) => OrvaneUtil.GetDictionary(data, key) ?? [];
    }
}

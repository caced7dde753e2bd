/*
 * Keeps per-day counts of what the player does on the rack and of new levels and stars, for a
 * window of fourteen days. The startup initializer works out the day number and finds or creates
 * today's record; each finished level attempt then adds to that record and asks for a save.
 * DATA_IDS drives it all: its ids are the keys of the day records and of the saved blob. Saved
 * days have to be restored before today's record is first asked for, because that record is then
 * cached.
 */
using System.Collections;
using System.Globalization;
using Orvane.Core.Util;

/// <summary>How the player played within the last two weeks, day by day.</summary>
public sealed class PriorHistoryManager : Manager<PriorHistoryManager>, IUserBlobCallbacks2
{
    /// <summary>
    /// Written into the player's blob, as DATA_DATE and the ids are; under a changed name, counts
    /// already saved would be read back as nothing or zero.
    /// </summary>
    private const string PLAYER_HISTORY_LIST = "PlayerHistoryList";
    private const string DATA_DATE = "DataDate";
    /// <summary>
    /// Today is one of them: on day 100, days 87 to 100 stay and day 86 goes, since 100 - 86 is 14.
    /// </summary>
    private const int NUMLASTDAYSTRACKED = 14;
    private const int SecondsPerDay = 86400;

    /// <summary>Their order is that of the default values, too.</summary>
    private static readonly (string Id, Func<RackStatistics, int>? Count)[] DATA_IDS =
    [
        ("NumButterflies", static board => board.ButterFlies), ("NumBarrel", static board => board.Barrels), ("NumSplitter", static board => board.Splitters),
        ("NumPaint", static board => board.Paints), ("ComboButterflyBubble", static board => board.ButterflyBubbleCombo),
        ("ComboButterflyButterfly", static board => board.ButterflyButterflyCombo), ("ComboButterflySplitter", static board => board.ButterflySplitterCombo),
        ("ComboSplitterSplitter", static board => board.SplitterSplitterCombo), ("CollectPoppy", static board => board.PoppiesCount),
        ("CollectBrick", static board => board.BrickCount),
        ("CollectRibbon", static board => board.RibbonCount),
        ("CollectEmerald", static board => board.EmeraldCount),
        (NEW_LEVELS_BEATEN, null), (NEW_STARS_EARNED, null),
    ];

    private const string NEW_LEVELS_BEATEN = "NewLevelsBeaten";
    private const string NEW_STARS_EARNED = "NewStarsEarned";

    private List<DayOfData> _playerHistoryList = [];
    private DayOfData? _currentDayOfData;
    /// <summary>
    /// Set only in StartupInitializer, so play that runs past midnight still counts for the day on
    /// which the game started.
    /// </summary>
    private long _currentDay;

    /// <summary>-1 for what isn't counted.</summary>
    public int GetCurrentGameplayDataFor(string key) => CurrentDayOfData.DataTracker.TryGetValue(key, out var value) ? value : -1;

    /// <summary>That of the days before today.</summary>
    public int GetMedian(string key)
    {
        // Today is left out because it is still growing. Days without a record are missing here
        // rather than counted as zero.
        int[] values = [.. _playerHistoryList.Where(day => day.Day != _currentDay).Select(day => day.DataTracker.GetValueOrDefault(key)).Order()];
        // With 1, 4, 9 the median is 4; with 1, 4, 7, 9 it is (4 + 7) / 2, which whole-number
        // division makes 5. Without earlier days it is 0.
        var middle = values.Length / 2;
        return values.Length == 0 ? 0 : values.Length % 2 == 1 ? values[middle] : (values[middle - 1] + values[middle]) / 2;
    }

    /// <summary>What the publisher takes for usual, for whoever has no such days yet.</summary>
    public static int GetDefaultValue(string key) =>
        Array.FindIndex(DATA_IDS, row => row.Id == key) is >= 0 and var place
            ? (int)(JXQRuntime.GetList<long>("PriorGameplayDefaultValues")?.ElementAtOrDefault(place) ?? 0)
            : 0;

    /// <summary>As if that many days had passed.</summary>
    public void ShiftHistoryBack(int shiftBy)
    {
        // Today's record moves back too and so joins the days behind the median; SetNewDay then
        // starts an empty one and drops what has become too old.
        _playerHistoryList = [.. _playerHistoryList.Select(day => day with { Day = day.Day - shiftBy })];
        SetNewDay();
    }

    public void ClearHistory()
    {
        _playerHistoryList.Clear();
        SetNewDay();
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var saved = new BlobSaveDictionary();
        saved.AddObject(PLAYER_HISTORY_LIST, new JsonList(_playerHistoryList.Select(static object (day) =>
        {
            var map = new JsonMap { [DATA_DATE] = day.Day };
            // Goes by DATA_IDS and not by the day's own keys, so each id is written, with 0 where
            // the day lacks it.
            foreach (var (id, _) in DATA_IDS) map[id] = day.DataTracker.GetValueOrDefault(id);
            return map;
        })), true);
        return saved;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        // Adds to the list without emptying it. An id that the blob lacks becomes 0, which gives
        // each restored day the full set of keys.
        foreach (var saved in OrvaneUtil.GetList<JsonMap>(data, PLAYER_HISTORY_LIST) ?? [])
        {
            if (saved != null)
                _playerHistoryList.Add(
                    new DayOfData(
                        OrvaneUtil.GetOrDefault(saved, DATA_DATE, 0L),
                        DATA_IDS.ToDictionary(static row => row.Id, row => OrvaneUtil.GetOrDefault(saved, row.Id, 0))));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXStartupManager.AddInitializer(StartupInitializer, typeof(VarioManager), typeof(JXQRuntime), typeof(JXGameManager));
        RackNotifications.Shown.LevelAttemptEnded += CollectDataFromLevelPlayed;
    }

    protected override void OnDestroyed() => RackNotifications.Shown.LevelAttemptEnded -= CollectDataFromLevelPlayed;

    /// <summary>
    /// The list is searched only while nothing is cached; if no record bears today's number,
    /// SetNewDay makes one and caches it itself.
    /// </summary>
    private DayOfData CurrentDayOfData => _currentDayOfData ??= _playerHistoryList.FindLast(day => day.Day == _currentDay) ?? SetNewDay();

    private IEnumerator StartupInitializer()
    {
        _currentDay = JXTime.CurrentServerTimeWithOffset / SecondsPerDay;
        _ = CurrentDayOfData;
        yield break;
    }

    private DayOfData SetNewDay()
    {
        var today = _currentDayOfData = new DayOfData(_currentDay, DATA_IDS.ToDictionary(static row => row.Id, static _ => 0));
        _playerHistoryList.Add(today);
        _playerHistoryList.RemoveAll(day => _currentDay - day.Day >= NUMLASTDAYSTRACKED);
        JXGameManager.RequestSaveUserBlob();
        return today;
    }

    private void CollectDataFromLevelPlayed(LevelEnd end)
    {
        if (TesselSimulator.IsSimulating) return;
        var today = CurrentDayOfData.DataTracker;
        // The rack's counts are added for lost attempts as well as won ones; rows without a
        // counter are filled below.
        if (GameSession.Rack.OrNull()?._rackStats is { } board)
            foreach (var (id, count) in DATA_IDS)
                if (count != null) today[id] = today.GetValueOrDefault(id) + count(board);
        // Comparing with true lets a win count when there is no progress manager to ask.
        if (end.IsFirstWin && GameProgressManager.Instance.OrNull()?.IsLevelOmitFromProgression(end.Level) != true)
        {
            // The increment needs the key to be there, which holds because new and restored days
            // are both built from DATA_IDS.
            today[NEW_LEVELS_BEATEN]++;
            today[NEW_STARS_EARNED] += (int)end.Stars;
        }

        JXGameManager.RequestSaveUserBlob();
    }

    /// <param name="Day">Counted since 1970.</param>
    private sealed record DayOfData(long Day, Dictionary<string, int> DataTracker);
}

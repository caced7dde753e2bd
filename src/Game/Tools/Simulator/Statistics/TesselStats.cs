/// <summary>Adds up what happens in simulated games, for each of them and for all.</summary>
public sealed partial class TesselStats
{
    /// <summary>
    /// Moves beyond the limit within which a win still counts for the Plus5 stats; the next one
    /// does the same for Plus10.
    /// </summary>
    private const int FirstExtra = 5;
    private const int SecondExtra = 10;

    /// <summary>
    /// The place in this array is added to Stats.Red, so both must keep the same order.
    /// </summary>
    private static readonly string[] _colors = ["Red", "Blue", "Orange", "Yellow", "Violet", "Green"];

    /// <summary>The same in all games of a level: nobody wants to know their sum.</summary>
    private static readonly HashSet<Stats> _ofLevel = [Stats.LevelHash, Stats.Seed, Stats.FixedDeltaTime, Stats.GoalTotal];

    public TesselStat[] AllStats { get; } = new TesselStat[(int)Stats.NumStats];

    /// <summary>The game that runs.</summary>
    public TesselStat[] GameStats { get; private set; } = new TesselStat[(int)Stats.NumStats];

    /// <summary>
    /// The index here is the game's number in the report.
    /// </summary>
    public List<TesselStat[]> GameStatsList { get; } = [];

    public void IncCount(Stats stat, int by = 1) => GameStats[(int)stat].count += by;

    /// <summary>
    /// Raises the count with the value, so that an average can be divided later; IncCount leaves
    /// the value alone.
    /// </summary>
    public void AddValue(Stats stat, float value)
    {
        GameStats[(int)stat].value += value;
        GameStats[(int)stat].count++;
    }

    public void SetStringValue(Stats stat, string text) => GameStats[(int)stat].str = text;

    /// <summary>
    /// The value only chooses the bucket; what is added to it is 1.
    /// </summary>
    public void IncBucketValue(Stats first, int value) => AddValue(FindBucket(first, value), 1);

    /// <summary>
    /// "Orange" is at 2 and gives Red + 2. Null or an unknown name gives -1 and goes to Other.
    /// </summary>
    public void IncCountRandomColor(string? color) => IncCount(Array.IndexOf(_colors, color) is >= 0 and var index ? Stats.Red + index : Stats.Other);

    /// <summary>Takes a finished game in, whoever has played it.</summary>
    public void AddGame(TesselStat[] game)
    {
        // Keeps the array itself, not a copy, so nobody may count into it afterwards.
        GameStatsList.Add(game);
        for (var i = 0; i < AllStats.Length; i++)
        {
            // Emptied before each addition, so that the total holds just the latest game's number.
            if (_ofLevel.Contains((Stats)i)) AllStats[i] = default;
            AllStats[i].value += game[i].value;
            AllStats[i].count += game[i].count;
            AllStats[i].str = game[i].str ?? AllStats[i].str;
        }

        // Goes in steps of three through GamesWon, GamesWonPlus5 and GamesWonPlus10.
        for (var won = Stats.GamesWon; won <= Stats.GamesWonPlus10; won += Stats.GamesWonPlus5 - Stats.GamesWon)
        {
            var (wins, losses) = (AllStats[(int)won].count, AllStats[(int)won + 1].count);
            // Worked out anew from the summed counts, because percentages of single games can't be
            // added: 3 wins and 1 loss give 75. Without any counted game it is 0.
            AllStats[(int)won + 2].value = wins + losses > 0 ? 100f * wins / (wins + losses) : 0;
        }
    }

    /// <summary>The board's game is over. What the moves behind the limit would have brought is known only when the games were played on.</summary>
    public void CloseGame(Rack rack, SimulatedGame game)
    {
        var (state, limit) = (rack.WinLose, rack.WinLose.GetOriginalMaxMoves());
        SetStringValue(Stats.Level, rack.RackDef.LevelName);
        SetStringValue(Stats.CPUAssist, $"{rack.Progress.RackAi?.NumTimesCpuAssistApplied ?? 0} of {rack.Progress.RackAi?.NumTimesCpuAssistChecked ?? 0}");
        GameStats[(int)Stats.LevelHash].count = rack.RackDef.ScriptChecksum;
        GameStats[(int)Stats.Seed].count = game.Seed;
        GameStats[(int)Stats.FixedDeltaTime].value = StageClock.Step;
        AddValue(Stats.RackScore, game.Score);
        // The same seconds are kept twice: here for the sum, and below with a count for the
        // average.
        GameStats[(int)Stats.TotalGameTime].value = game.Seconds;
        AddValue(Stats.AvgGameTime, game.Seconds);
        IncCount(Stats.GoalTotal, rack.RackDef.IsPanelLevel ? GetGoalTotalForPanelLevel(rack) : state.GoalTotal);
        AddValue(Stats.GoalCurrent, GetGoalCurrentForPanelLevel(rack, false));
        AddValue(Stats.GoalCurrentClamped, GetGoalCurrentForPanelLevel(rack, true));
        IncCount(Stats.Won, game.IsWon ? 1 : 0);
        CountWin(Stats.GamesWon, 0);
        // Otherwise the stats for extra moves stay at 0, wins and losses alike.
        if (TesselSimulator.VerifyWinnable && limit > 0)
        {
            CountWin(Stats.GamesWonPlus5, FirstExtra);
            CountWin(Stats.GamesWonPlus10, SecondExtra);
            // With a limit of 20, a win after 23 moves goes to Extra5s and one after 27 to
            // Extra10s. The 0 is no amount: it is the only value that such a single bucket holds.
            if (game.IsWon && rack.MoveCount > limit) IncBucketValue(rack.MoveCount <= limit + FirstExtra ? Stats.Extra5s : Stats.Extra10s, 0);
        }

        IncCount(Stats.Swaps, rack.MoveCount + rack.ErrorMovesCount);
        IncCount(Stats.FailedSwaps, rack.ErrorMovesCount);
        IncCount(Stats.Moves, rack.MoveCount);
        IncBucketValue(Stats.Score_0to999, game.Score);
        // Clamped because a fourth star would land on Goal1Progress, which comes next.
        IncCount(Stats.Stars0 + Math.Clamp(game.Stars, 0, 3));
        // There are stats for four goals; further ones are left out.
        for (var goal = 0; goal < Math.Min(state.WinConditions.Count, 4); goal++)
        {
            AddValue(Stats.Goal1Progress + goal, 100 * state.GetProgress(goal));
            if (state.GetProgress(goal) >= 1) IncCount(Stats.Goal1Complete + goal);
        }

        AddGame(GameStats);
        // Must follow AddGame, which has kept the old array; without a new one the next game would
        // count into the finished one.
        GameStats = new TesselStat[(int)Stats.NumStats];

        // A win beyond the limit and its extra counts as a loss: with a limit of 20, 23 moves are
        // a loss for GamesWon but a win for Plus5 and Plus10. Without a limit or VerifyWinnable,
        // each win counts. A skipped game is neither.
        void CountWin(Stats won, int extra)
        {
            if (!game.Result.wasSkipped)
                IncCount(game.IsWon && (limit < 1 || !TesselSimulator.VerifyWinnable || rack.MoveCount <= limit + extra) ? won : won + 1);
        }
    }

    /// <summary>All that the level's boards ask for together.</summary>
    public static int GetGoalTotalForPanelLevel(Rack rack) => GetGoalOfPanels(rack, rack.RackDef.PanelCount);

    /// <summary>What was reached on all boards so far: one that is done counts with its goal. A level with a single board has only that.</summary>
    public static int GetGoalCurrentForPanelLevel(Rack rack, bool clamped) =>
        (rack.RackDef.IsPanelLevel ? GetGoalOfPanels(rack, rack.RackDef.CurrentPanel) : 0)
            + (clamped ? rack.WinLose.GoalCurrentClamped : rack.WinLose.GoalCurrent);

    // Without a number, as many as there are.
    private static int GetGoalOfPanels(Rack rack, int panels) =>
        rack.RackDef.TargetManager.PanelTargetDefs.Take(panels)
            .Sum(static targets => targets.Where(static target => target._isWinCondition).Sum(static target => target._goal))
        + (rack.WinLose.PanelWinConditions ?? []).Take(panels)
            .SelectMany(static (goals, panel) => goals.Select(goal => (panel, goal._condition, goal._value)))
            .Where(static goal => goal._condition != RackWinLose.EndCondition.Collect)
            .Sum(goal => goal._value > 0 ? goal._value : rack.WinLose.GetFeature(goal._condition)?.GetGoalCount(goal.panel) ?? 0);
}

using System.Globalization;
using MarzelMatch.DLC;
using Orvane.Qkit.Services.Track;

/// <summary>What happens on the board from the first move to the last, and what was left when it ended.</summary>
public static partial class GameplayStats
{
    private const string STAT_HOW_LEVEL_ENDED = "how_level_ended";
    private const string STAT_LEVEL_IN_PROGRESS = "level_in_progress";

    private static int _bombsRemaining;
    private static int _seekersRemaining;
    private static int _lollipopsRemaining;
    private static int _crystalBallsRemaining;
    private static int _splittersRemaining;
    private static int _goldAtStart;

    /// <summary>The play count, and whether the level was won.</summary>
    public static event Action<string, bool>? onLogLevelEndStats;

    public enum LevelProgressState
    {
        InProgress = 0,
        Ended = 1,
    }

    public static int BombsCollected { get; set; }
    public static int SeekersCollected { get; set; }
    public static int LollipopsCollected { get; set; }
    public static int CrystalBallsCollected { get; set; }
    public static int SplittersCollected { get; set; }
    public static int SugarCollected { get; set; }

    /// <summary>How many pieces came down since the level began.</summary>
    public static int CascadeItemCount { get; set; }

    private static int Gold => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetHardCostCurrencyName()) ?? 0;

    private static int Explosiveness => GameSession.Rack.OrNull()?.WinLose.GetOriginalMaxMoves() is { } moves and not 0 ? CascadeItemCount / moves : 0;

    public static void OnLevelStarted()
    {
        BombsCollected = SeekersCollected = LollipopsCollected = CrystalBallsCollected = SplittersCollected = SugarCollected = CascadeItemCount = 0;
        _bombsRemaining = _seekersRemaining = _lollipopsRemaining = _crystalBallsRemaining = _splittersRemaining = 0;
        _goldAtStart = Gold;
        RackNotifications.Shown.SuperTriggered -= OnSuperTriggered;
        RackNotifications.Shown.ComboUsed -= OnComboUsed;
        RackNotifications.Shown.RackShuffled -= OnRackShuffled;
        RackNotifications.Shown.PostLevelAttemptEnded -= OnPostLevelAttemptEnded;
        RackNotifications.Shown.GatherSugarBag -= OnGatherSugarBag;
        RackNotifications.Shown.SuperTriggered += OnSuperTriggered;
        RackNotifications.Shown.ComboUsed += OnComboUsed;
        RackNotifications.Shown.RackShuffled += OnRackShuffled;
        RackNotifications.Shown.PostLevelAttemptEnded += OnPostLevelAttemptEnded;
        RackNotifications.Shown.GatherSugarBag += OnGatherSugarBag;
        TrackLevelStart();
    }

    public static void StatsGameplayCount(string phylum, string? classValue, string? family, string? genus, string? milestone, int val)
    {
        if (GameSession.Rack.OrNull()?.RackDef is { } level)
            StatManager.TrackCount("gameplay", level.LevelName, phylum, classValue, family, genus, milestone, val);
    }

    public static void StatsGameplayCount(string phylum, string? classValue, string? family, string? genus, int val) =>
        StatsGameplayCount(phylum, classValue, family, genus, null, val);

    public static string GetCurrentLevelName() => GameSession.Rack.OrNull()?.RackDef?.LevelName ?? "";

    /// <summary>How often the running level has been played; empty when nobody knows.</summary>
    public static string GetPlayedCountText() =>
        GameProgressManager.Instance.OrNull() is { } progress && GetCurrentLevelName() is { Length: > 0 } level
            ? Text(progress.GetLevelPlayedCount(level))
            : "";

    /// <summary>How often the level has been played whose turn it is.</summary>
    public static string GetLastUnlockedLevelAttemptNumber() =>
        GameProgressManager.Instance.OrNull() is { } progress && progress.GetLastUnlockedLevel() is { } level
            ? Text(progress.GetLevelPlayedCount(level.name))
            : "0";

    public static string GetLevelProgressText(bool ended) => ended ? STAT_HOW_LEVEL_ENDED : STAT_LEVEL_IN_PROGRESS;

    /// <summary>How far each goal is, such as "12/20_3/5"; empty without a board.</summary>
    public static string GetRackProgressForStats(Rack? rack) =>
        string.Join('_',
            (DesperateBuyGoalModel.CreateModelsList(rack) ?? []).Select(static goal => $"{Text(goal.GetProgressVal())}/{Text(goal.GetGoalVal())}"));

    private static string Text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);

    private static void TrackLevelStart()
    {
        if (TesselSimulator.IsSimulating || GameSession.Rack.OrNull()?.RackDef is not { Level: { } level }) return;
        var (stars, played) =
            GameProgressManager.Instance.OrNull() is { } progress ? (progress.GetLevelStars(level.name), progress.GetLevelPlayedCount(level.name)) : (0, 0);
        StatManager.TrackCount(
            "gameplay", level.name, "level_started", "level_start_count", stars >= 1 ? "replay" : "", Text(played + 1),
            DLCCoordinatorBase.Instance.OrNull()?.GetManifestHash() ?? "", 1);
    }

    private static void OnSuperTriggered(string className)
    {
        switch (className)
        {
            case "bomb" or "prized" or "smBomb": BombsCollected++; break;
            case "seeker": SeekersCollected++; break;
            case "paint": LollipopsCollected++; break;
            case "barrel": CrystalBallsCollected++; break;
            case "splitter": SplittersCollected++; break;
        }
    }

    private static void OnComboUsed(RackPiece.ECombo combo)
    {
        switch (combo)
        {
            case RackPiece.ECombo.EC_Bomb: BombsCollected++; break;
            case RackPiece.ECombo.EC_Seeker: SeekersCollected++; break;
            case RackPiece.ECombo.EC_Paint: LollipopsCollected++; break;
            case RackPiece.ECombo.EC_Barrel: CrystalBallsCollected++; break;
            case RackPiece.ECombo.EC_Splitter: SplittersCollected++; break;
        }
    }

    private static void OnGatherSugarBag() => SugarCollected++;

    private static void OnRackShuffled()
    {
        if (GameSession.Rack.OrNull() is { } rack && !TesselSimulator.IsSimulating)
            StatsGameplayCount(STAT_LEVEL_IN_PROGRESS, "gameboard_reshuffle", null, GetPlayedCountText(), Text(rack.WinLose.GetMove()), 1);
    }

    private static void OnPostLevelAttemptEnded(LevelEnd end)
    {
        if (TesselSimulator.IsSimulating || GameSession.Rack.OrNull() is not { } rack) return;
        JXCrashReportingManager.LeaveBreadcrumb("GPStats:OnLevelEnded - Started");
        var played = GetPlayedCountText();
        var outcome = end.IsWon ? "win" : end.MovesLeft > 0 ? "giveup" : "lose";
        Tell("cascade", "", CascadeItemCount);
        Tell("explosiveness", "", Explosiveness);
        Tell("lumara_wands", Text(rack.LumaraWandsCollected), rack.LumaraTriggered);
        CountSpecialsLeft(rack);
        Tell("lollipop_collected", Text(_lollipopsRemaining), LollipopsCollected);
        Tell("crystal_collected", Text(_crystalBallsRemaining), CrystalBallsCollected);
        Tell("beam_collected", Text(_splittersRemaining), SplittersCollected);
        Tell("bubble_collected", Text(_bombsRemaining), BombsCollected);
        Tell("butterfly_collected", Text(_seekersRemaining), SeekersCollected);
        if (EarnsHat(rack) && rack.RackDef.GetStarGoal(2) is var top and > 0)
            StatsGameplayCount("top_score", "win", Text((float)rack.Score / top), played, 1);
        if (SugarCollected > 0) Tell("sugar_collected", outcome, SugarCollected);
        Tell("level_frames", outcome, Time.frameCount - rack.FramesCountAtLevelStart);
        if (rack.ErrorMovesCount > 0) Tell("error_moves", outcome, rack.ErrorMovesCount);
        StatManager.TrackEvent(new QTrackGameEconomy
        {
            Action = "level_" + outcome,
            SourceType = "level",
            SourceId = GetCurrentLevelName(),
            Currency = GameProtoDatabase.GetHardCostCurrencyName(),
            Amount = Gold - _goldAtStart,
            AggregateTotalStartingBalance = _goldAtStart, AggregateTotalEndingBalance = Gold,
        });
        onLogLevelEndStats.Tell(played, end.IsWon);
        StatManager.Flush();
        JXCrashReportingManager.LeaveBreadcrumb("GPStats:OnLevelEnded - Completed");

        void Tell(string what, string family, int value) => StatsGameplayCount(STAT_HOW_LEVEL_ENDED, what, family, played, value);
    }

    /// <summary>All three stars, for the first time.</summary>
    internal static bool EarnsHat(Rack rack) => rack.Stars >= 3 && rack.StartingStars() <= 2 && rack.RackDef != null && GameProgressManager.Instance.Exists();

    private static void CountSpecialsLeft(Rack rack)
    {
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece == null || (rack.IsScrollingEnabled && !piece.IsVisibleFruit)) continue;
            if (piece.isPiecePrizedFruit || piece.isPieceBomb) _bombsRemaining++;
            else if (piece.isPiecePaintFruit) _lollipopsRemaining++;
            else if (piece.isPieceSeeker) _seekersRemaining++;
            else if (piece.isPieceBarrel) _crystalBallsRemaining++;
            else if (piece.HasSplitter) _splittersRemaining++;
        }
    }
}

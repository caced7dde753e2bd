using System.Collections;
using System.Globalization;

/// <summary>
/// A row of games that somebody plays by hand: whenever he has left the level, it begins again, until all of them are played. What came of it is told to
/// the log and the publisher, and can be mailed.
/// </summary>
public sealed class LevelPlaytest : Component
{
    private const float Pause = 2;
    private const int MostGoals = 4;

    private readonly List<LevelAttemptStats> _games = [];
    private ProtoArcadeLevel? _level;

    /// <summary>Who plays.</summary>
    public string Player { get; private set; } = "";

    /// <summary>Games that are still to be played, with the one that is being played.</summary>
    public int Left { get; private set; }

    public TuningSummary Summary => new(_games);

    /// <summary>It has ended, and something was played.</summary>
    public bool HasReport => Left == 0 && _games.Count > 0;

    public void Begin(ProtoArcadeLevel level, int games, string player)
    {
        (_level, Left, Player) = (level, games, player);
        _games.Clear();
        StatManager.PlaytestTrack = true; // so that nobody takes them for a player's
        Play();
    }

    /// <summary>What was played so far counts.</summary>
    public void End()
    {
        if (Left == 0) return;
        Left = 0;
        StatManager.PlaytestTrack = false;
        if (!HasReport) return;
        JXDebugConsole.Log(Describe(), JXDebugConsole.MessageTypes.System);
        JXDebugLog.SplunkLog(nameof(LevelTuningManager), extraPayload: GetFormattedStringForSplunkLog());
    }

    public void Take(LevelAttemptStats game)
    {
        if (Left > 0) _games.Add(game);
    }

    /// <summary>For whoever wants to mail it.</summary>
    public string Describe()
    {
        var all = Summary;
        return string.Join('\n',
        [
            $"Player Id: {JXGameManager.PlayerID}",
            $"Name: {Player}",
            $"Wins: {all.Won}, Losses: {all.Games - all.Won}, Total: {all.Games}  Win Rate:({Write(all.WinPercentage)}%)",
            $"Avg. Reshuffles: {Write(all.AvgShuffles)}",
            .. all.AvgTargets.Select(static goal => $"{goal.Name} Remaining: {Write(goal.Remaining)}"),
            $"Avg. Moves left on WIN: {Write(all.AvgMovesRemaining)}",
            $"Avg. Pieces Destroyed / Move: {Write(all.AvgExplosiveness)}",
            $"Avg. Score: {all.AvgPoints}",
            $"Median Score: {all.MedianPoints}",
        ]);
    }

    /// <summary>Opens it as a letter, to be sent to those whom the game's data name.</summary>
    public void SendEmail() =>
        JXPlugin.OpenMail(JXProtoDatabase.GetSetting("level_tuning_stats_email_list"), $"Level Tuning Stats for Level {_level?.name}", Describe());

    protected override void OnCreated() => JXEngineNotifications.MainSceneLoaded += OnSceneLoaded;

    protected override void OnDestroyed() => JXEngineNotifications.MainSceneLoaded -= OnSceneLoaded;

    private string GetFormattedStringForSplunkLog()
    {
        var (all, goals) = (Summary, Summary.AvgTargets);
        return string.Create(CultureInfo.InvariantCulture,
            $"Level={_level?.name}&Wins={all.Won}&Losses={all.Games - all.Won}&Total={all.Games}&Win_Rate={all.WinPercentage}&Avg_Reshuffles={all.AvgShuffles}&Avg_Moves_Left_On_Win={all.AvgMovesRemaining}&Avg_Pieces_Destroyed_Per_Move={all.AvgExplosiveness}&Avg_Score={all.AvgPoints}&Median_Score={all.MedianPoints}&Name={Uri.EscapeDataString(Player)}")
            + string.Concat(
                Enumerable.Range(0, MostGoals).Select(goal => $"&Goal_{goal}_Remaining={(goal < goals.Count ? Write(goals[goal].Remaining) : "n/a")}"));
    }

    private void OnSceneLoaded(JXGameState state)
    {
        if (Left > 0 && state is not GameState) StartRoutine(DelayedGameReload());
    }

    private IEnumerator DelayedGameReload()
    {
        yield return Wait.Seconds(Pause);
        while (Journeys.IsUnderWay || TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true) yield return null;
        if (Left == 1) End();
        else if (Left > 1)
        {
            Left--;
            Play();
        }
    }

    private void Play()
    {
        DevLoadingManager.GetParametersForCurrentLevel()?.SetLevel(_level, -1);
        DevLoadingManager.Instance.OrNull()?.DebugRestartLevel();
    }

    private static string Write(float value) => value.ToString("0.##", CultureInfo.InvariantCulture);
}

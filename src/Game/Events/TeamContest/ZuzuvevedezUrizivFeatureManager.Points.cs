/// <summary>What a win is worth, and who is ahead.</summary>
public sealed partial class ZuzuvevedezUrizivFeatureManager
{
    private const int Medium = 1;
    private const int Hard = 2;
    private const int SuperHard = 3;
    private const int AttemptsThatCount = 20;

    /// <summary>By how hard a level is: usually for the first attempt, less for each up to the tenth, less for each after that, and at least.</summary>
    private static readonly Dictionary<int, (
        int Most, int EarlyLoss, int LateLoss,
        int Least)> _worth = new() { [Medium] = (100, 5, 4, 10), [Hard] = (300, 6, 5, 200), [SuperHard] = (500, 9, 7, 350) };

    public int GetPointsForCurrentLevelAndCurrentAttempts() => GetLevelPointsForAttempts(DifficultyOf(CurrentLevel), CurrentLevelAttempts);

    public int GetPointsForCurrentLevelAndNextAttempt() => GetLevelPointsForAttempts(DifficultyOf(CurrentLevel), CurrentLevelAttempts + 1);

    /// <param name="attempts">The one that wins included.</param>
    public static int GetLevelPointsForAttempts(int difficulty, int attempts)
    {
        var worth = _worth[difficulty];
        string[] settings = [.. ((string)JXProtoDatabase.GetSetting("choco_champs_level_win_points")).Split(',')];
        var most = StringUtil.ParseInt(settings.ElementAtOrDefault(difficulty - 1)?.Trim(), worth.Most);
        return attempts >= AttemptsThatCount ? worth.Least
            : Math.Max(0, most - Math.Clamp(attempts - 1, 0, 9) * worth.EarlyLoss - Math.Clamp(attempts - 10, 0, 9) * worth.LateLoss);
    }

    /// <summary>Who is far behind, or far ahead, sees the other boat a little nearer than it is. The cup goes by the strokes themselves.</summary>
    public int GetOpponentTeamRubberbandedScore(int own, int other)
    {
        string[] band = [.. ((string)JXProtoDatabase.GetSetting("choco_champs_rubberband_multipliers")).Split(',')];
        int least = JXProtoDatabase.GetSetting("choco_champs_min_rubberband_score");
        if (band.Length != 3 || own < least || other < least || (Board?.Members?.Count ?? 0) < JXProtoDatabase.GetSetting("choco_champs_min_rubberband_player"))
            return other;
        var (near, far, share) = (StringUtil.ParseInt(band[0], 0), StringUtil.ParseInt(band[1], 0), StringUtil.ParseInt(band[2], 0));
        var gap = Math.Abs((long)other - own) * 100;
        if (gap <= (long)near * own) return other;
        var sign = other >= own ? 1 : -1;
        if (gap > (long)far * own) return (int)((100 + sign * far) * (long)own / 100);
        var edge = (int)((100 + sign * near) * (long)own / 100);
        var (lower, higher) = (Math.Min(edge, other), Math.Max(edge, other));
        return lower + (int)((long)share * (higher - lower) / 100);
    }

    /// <summary>A tie goes to the red boat in every second group.</summary>
    public static bool ComputeWinningTeam(int own, int other, int bucket, TeamEnum team) => own != other ? own > other : (int)team == bucket % 2 + 1;

    /// <summary>As it is shown beside his.</summary>
    public int OpponentTeamRbScore => GetOpponentTeamRubberbandedScore(Context.MyTeamScore, Context.OpponentTeamScore);

    /// <summary>For counters.</summary>
    public static string GetTeamName(TeamEnum team) => team switch { TeamEnum.Red => "Red Team", TeamEnum.Blue => "Blue Team", _ => "No Team" };

    public static string GetTeamNameLocalized(TeamEnum team) => QLoc.T("Dialogs", team == TeamEnum.Blue ? "CC_Team_B" : "CC_Team_R");

    public static TeamEnum OppositeTeamColor(TeamEnum team) => team switch { TeamEnum.Red => TeamEnum.Blue, TeamEnum.Blue => TeamEnum.Red, _ => TeamEnum.None };

    public void GrantPointsForW2E(int points)
    {
        IncrementPointsOnLeaderboardAndBlob(points);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    private static int DifficultyOf(ProtoArcadeLevel? level) =>
        level == null ? Hard : ProtoArcadeLevel.GetLevelDifficulty(level.GetOrDecompressScript()) is >= Medium and <= SuperHard and var known ? known : Hard;

    /// <summary>
    /// They count here at once, for the buoys also when the race has ended meanwhile. The board sends the whole sum, again and again until the
    /// publisher knows it, so that none is lost and none counts twice.
    /// </summary>
    private void IncrementPointsOnLeaderboardAndBlob(int points)
    {
        SetupAndInitializeLeaderboard();
        if (!Context.IsTeamAssigned) return;
        (Context.PointsPrev, Context.Points) = (Context.Points, Context.Points + points);
        if (Board is { History.Current: { } race } board && race.StartTime == board.StartTimestamp)
            board.SetPlayerScore(Context.Points, BaseLeaderboardMember.EncodeExtraData());
    }
}

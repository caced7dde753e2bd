using Orvane.Qkit.Services.LeaderboardV2;

/// <summary>Those who read the same paper: a board that begins anew each morning.</summary>
public sealed class DailyLevelLeaderboardHelper(DailyLevelManager manager)
{
    private bool _isAsking;

    /// <summary>Null until the player takes part.</summary>
    public SimplePeriodicLeaderboard? Leaderboard { get; private set; }

    /// <summary>Also for who only wants to know what day it is.</summary>
    public SimplePeriodicLeaderboard? Board =>
        Leaderboard
            ?? FeatureLeaderboardManager.Instance.OrNull()?.GetLeaderboardById(
                JXProtoDatabase.GetSetting("daily_level_leaderboard_id")) as SimplePeriodicLeaderboard;

    /// <summary>From 1; 0 for who has no score today.</summary>
    public int PlayerRank => Leaderboard?.PlayerMember is { Score: > 0 } own ? own.Rank + 1 : 0;

    /// <summary>How yesterday's paper has ended, if that is known here.</summary>
    public IReadOnlyList<BaseLeaderboardMember> Yesterday =>
        Leaderboard is { } board && board.History.GetData(board.StartTimestamp - board.LeaderboardData.periodSeconds) is { Final: true } day ? day.Members : [];

    public void SetupLeaderboardIfElligible()
    {
        if (Leaderboard == null && (manager.IsDailyLevelActiveForMe || manager.PendingLeaderboardRewardStartTime > 0) && Board is { } board)
        {
            Leaderboard = board;
            board.Event = manager;
            board.CanUpdate = static () => !GameSession.Rack.Exists() && !FTUEManager.IsFTUEActive;
            board.OnLeaderboardPeriodStarted += OnLeaderboardPeriodStarted;
            board.OnLeaderboardPeriodEnded += OnLeaderboardPeriodEnded;
            board.OnScoreRefresh += OnScoreRefresh;
            FeatureLeaderboardManager.Instance!.ObserveLeaderboard(board.LeaderboardData.id!);
            manager.Context.TellUntold();
        }

        Leaderboard?.Initialize();
    }

    public void StopObserving()
    {
        if (Leaderboard is not { } board) return;
        board.OnLeaderboardPeriodStarted -= OnLeaderboardPeriodStarted;
        board.OnLeaderboardPeriodEnded -= OnLeaderboardPeriodEnded;
        board.OnScoreRefresh -= OnScoreRefresh;
        (board.CanUpdate, Leaderboard) = (null, null);
        FeatureLeaderboardManager.Instance.OrNull()?.StopObservingLeaderboard(board.LeaderboardData.id!);
    }

    /// <summary>
    /// Asks how the oldest day ended for which there may be something. When nobody answers, it is asked again the next time the player is at home.
    /// </summary>
    public void HandlePendingReward()
    {
        if (Leaderboard is { IsActive: true } running && GlobalHelper.IsOnline) manager.ForgetDaysFrom(running.StartTimestamp);
        var start = manager.PendingLeaderboardRewardStartTime;
        if (_isAsking || start == 0 || manager.CachedResultData != null || Leaderboard is not { } board || !GlobalHelper.IsOnline) return;
        _isAsking = true;
        board.GetFinalScores(start, false, (isThere, answer) =>
        {
            _isAsking = false;
            if (!manager.Exists() || start != manager.PendingLeaderboardRewardStartTime) return;
            if (isThere) manager.OnResult(board.History.GetData(start)?.Members ?? []);
            else if (FinalScores.AreGone(answer, "DailyLevel", board)) manager.OnResult([]);
        });
    }

    private void OnLeaderboardPeriodStarted()
    {
        manager.Context.BeginDay(Leaderboard!.StartTimestamp);
        GameNotifications.RaiseDailyLevelChangedStates();
        GameNotifications.RaiseDailyLevelLeaderboardRankChanged();
    }

    private void OnLeaderboardPeriodEnded()
    {
        if (Leaderboard is { PlayerMember.Score: > 0, History.Current: { } day }) manager.AddPendingLeaderboardRewardStartTime(day.StartTime);
    }

    private void OnScoreRefresh(bool localPlayerOnly) => manager.OnRankChanged();
}

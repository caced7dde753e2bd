using System.Globalization;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.LeaderboardV2;

/// <summary>Binds the league to its board: a round of it is a week, and each group of thirty has its own. When a week has ended it fetches how.</summary>
public sealed class LeaguesLeaderboardHelper(LeaguesEventFeatureManager manager) : Disposable
{
    private const string LEADERBOARD_ID_SETTING_KEY = "leagues_leaderboard_id";

    private bool _setup;
    private bool _doingRewardFlow;
    private bool _isDisposed;

    /// <summary>Null until the player takes part.</summary>
    public SimplePeriodicLeaderboard? Leaderboard { get; private set; }

    /// <summary>And nobody has noticed yet, as that only happens at home.</summary>
    public bool IsWeekOver => Find() is { History.Current: { } week } board && week.StartTime < board.StartTimestamp;

    public static long WeekStart => Find()?.GetPeriodicStartTimeForTimestamp(JXTime.CurrentServerTimeWithOffsetAndFallback) ?? 0;

    /// <summary>Since this week began.</summary>
    public bool HasTalkedToLeaderboard { get; private set; }

    public static string LeaderboardId => JXProtoDatabase.GetSetting(LEADERBOARD_ID_SETTING_KEY);

    /// <summary>On which all of a hill stand together.</summary>
    public static string LeaderbaordAllId => LeaderboardId + "All";

    public string LeaderbaordTierString => string.Create(CultureInfo.InvariantCulture, $"t{Tier}_{manager.EventContext.Bucket}");
    public string LeaderboardAllTierString => string.Create(CultureInfo.InvariantCulture, $"t{Tier}");

    private int Tier => manager.EventContext.Tier;

    private static LeaderboardServiceBase? Service => Packages.Leaderboard?.Leaderboard;

    public void SetupLeaderboardIfElligible()
    {
        if (!_setup)
        {
            if (Find() is not { } board) return;
            (Leaderboard, _setup) = (board, true);
            board.Event = manager;
            board.LeaderboardData.tier = LeaderbaordTierString;
            board.OnLeaderboardPeriodStarted += BeginWeek;
            board.OnLeaderboardPeriodEnded += OnLeaderboardPeriodEnded;
            board.OnScoreRefresh += OnScoreRefresh;
            board.CanSetup = () => manager.PendingLeaderboardRewardStartTime == 0;
            board.CanUpdate = CanUpdateLeaderboard;
            FeatureLeaderboardManager.Instance!.ObserveLeaderboard(LeaderboardId);
        }

        Leaderboard!.LeaderboardData.tier = LeaderbaordTierString;
        Leaderboard.Initialize();
        BeginWeek();
        // His place among those of his hill, or what the last game couldn't tell any more.
        if (Leaderboard.History.Current != null && (Leaderboard.PlayerMember?.Score ?? -1) < manager.EventContext.Score) manager.EventContext.UpdateScore(true);
        OnScoreRefresh(true);
    }

    /// <summary>In the house, when nothing else has the player's attention.</summary>
    public static bool CanUpdateLeaderboard() =>
        TransitionManager.Instance.OrNull() is { IsGameState: false, IsMapState: false } transitions && !FTUEManager.IsFTUEActive
        && transitions.GetLoadingTransitionController(TransitionManager.LoadingScreen.Animated) is not { IsActiveDoor: true };

    public void SetScore(int points, string? extra)
    {
        if (Leaderboard is not { } board || manager.EventContext.IsBetweenWeeks || board.PlayerMember?.Score == points) return;
        board.SetPlayerScore(points, extra);
        if (points > 0) Service?.SetScore(new LeaderboardId(LeaderbaordAllId), points, LeaderboardAllTierString);
    }

    /// <summary>
    /// Fetches how the week has ended that still has to be paid. What fails is tried again when the player comes home, is back online, or asks for the league.
    /// </summary>
    public void HandlePendingReward()
    {
        var start = manager.PendingLeaderboardRewardStartTime;
        if (start <= 0 || Leaderboard is not { } board || !LeaguesEventFeatureManager.IsOnline || _doingRewardFlow) return;
        if (manager.CachedResultData != null)
        {
            manager.ShowResults();
            return;
        }

        _doingRewardFlow = true;
        board.GetFinalScores(start, false, (isThere, result) =>
        {
            _doingRewardFlow = false;
            if (_isDisposed || start != manager.PendingLeaderboardRewardStartTime) return;
            if (isThere) TakeResults(board, start);
            else if (FinalScores.AreGone(result, "Leagues", board)) manager.ClearDataAndMoveToEnd();
        });
    }

    private static SimplePeriodicLeaderboard? Find() =>
        FeatureLeaderboardManager.Instance.OrNull()?.GetLeaderboardById(LeaderboardId) as SimplePeriodicLeaderboard;

    protected override void Dispose(bool disposing)
    {
        _isDisposed = true;
        if (!disposing || Leaderboard is not { } board) return;
        board.OnLeaderboardPeriodStarted -= BeginWeek;
        board.OnLeaderboardPeriodEnded -= OnLeaderboardPeriodEnded;
        board.OnScoreRefresh -= OnScoreRefresh;
    }

    /// <summary>Whoever has gathered nothing took no part, and nobody gets a week's crate twice.</summary>
    private void TakeResults(SimplePeriodicLeaderboard board, long start)
    {
        manager.CachedResultData = board.History.GetData(start)?.Members;
        if (manager.GetPastScore() < 1 || manager.EventContext.HasCrateOf(start))
        {
            manager.ClearDataAndMoveToEnd();
            return;
        }

        if (Service is not { } service || JXGameManager.GetPlayerId() is not { } own)
        {
            manager.ShowResults();
            return;
        }

        _doingRewardFlow = true;
        service.GetLeaderboardDataForPlayerId(
            new LeaderboardId(LeaderbaordAllId), new Pid(own.ToString()!), null, 0, 0, true, false, board.PeriodOffset(start), true).ContinueWithCallback(
            answer =>
            {
                _doingRewardFlow = false;
                if (_isDisposed || start != manager.PendingLeaderboardRewardStartTime) return;
                if (answer is { IsSuccessful: true }) manager.EventContext.UpdateBucketHistory(answer);
                manager.ShowResults();
            });
    }

    private void OnScoreRefresh(bool localPlayerOnly)
    {
        HasTalkedToLeaderboard |= !localPlayerOnly;
        if (Leaderboard?.PlayerMember is { } own) manager.EventContext.CatchUp(int.CreateSaturating(own.Score));
        GameNotifications.RaiseLeaguesLeaderboardRankChanged();
    }

    private void BeginWeek()
    {
        if (Leaderboard?.History.Current is { } week) manager.EventContext.BeginWeek(week.StartTime);
    }

    private void OnLeaderboardPeriodEnded()
    {
        HasTalkedToLeaderboard = false;
        if (Leaderboard?.History.Current is { } period) manager.AddPendingLeaderboardRewardStartTime(period.StartTime);
        HandlePendingReward();
    }
}

using System.Collections;
using MarzelMatch.DLC;

/// <summary>How the paper comes to the player: on the doorstep once a day, from its button, and from the list of what he can do.</summary>
public sealed partial class DailyLevelManager : IEventAtHome
{
    private const int LastCall = 1800;
    private const float PatienceAtHome = 8;

    /// <summary>There is a try that costs nothing.</summary>
    public bool HasATask => IsOn && GlobalHelper.IsOnline && !Context.IsInCooldown;

    bool IEventAtHome.IsAtHome => IsOn || CachedResultData != null;

    string IEventAtHome.Icon => "event-puzzle";

    string IEventAtHome.TitleKey => "DailyLevel_Title";

    long IEventAtHome.EndTimestamp => LeaderboardHelper.Board?.EndTimestamp ?? 0;

    /// <summary>Who has a score is told when the next try is free, at the latest with the next paper, and then where he stands.</summary>
    long IEventAtHome.NextTimestamp =>
        Math.Min(((IEventAtHome)this).EndTimestamp, Context.IsInCooldown ? JXTime.CurrentServerTimeWithOffset + Context.CooldownSecondsLeft : long.MaxValue);

    string IEventAtHome.News =>
        !Context.IsInCooldown && LeaderboardHelper.PlayerRank is > 0 and var rank ? QLoc.T2("Dialogs", "Ranking_Place", "rank", rank) : "";

    /// <summary>Also when somebody has passed him since he last looked.</summary>
    bool IEventAtHome.IsNew => IsUnread || IsOn && RankedDown && Context.Score > 0;

    bool IEventAtHome.HasGift => CachedResultData != null;

    private bool IsOn => IsDailyLevelActiveForMe && JXTime.CurrentServerTime > 0;

    private bool IsUnread => IsOn && LeaderboardHelper.Board is { } board && board.StartTimestamp != _lastRead;

    void IEventAtHome.OpenFromHome()
    {
        foreach (var what in (string[])["view", "click"])
            StatManager.TrackCount("ui_nav", "map", "dailylevel_hud", what, "", GameProgressManager.GetLastUnlockedLevelName(), 1);
        ShowDailyLevelDialog("hud");
    }

    /// <summary>Today's paper; but first how an earlier one has ended, when something waits there.</summary>
    /// <param name="source">What has led him there, for the counts.</param>
    public void ShowDailyLevelDialog(string source = "")
    {
        if (CachedResultData != null)
        {
            Dialogs.OpenOnce(new DailyLevelRewardDialogViewModel(this, OwnResult, CachedResultData?.Count ?? 0));
            return;
        }

        if (!IsOn || !GameHelper.GenericOnlineCheck()) return;
        LeaderboardHelper.SetupLeaderboardIfElligible();
        var isFirstLook = IsUnread;
        _lastRead = LeaderboardHelper.Board?.StartTimestamp ?? 0;
        if (isFirstLook) GameNotifications.RaiseDailyLevelChangedStates();
        if (Dialogs.OpenOnce(new DailyLevelMainDialogViewModel(this, source)) == null) return;
        if (isFirstLook) JXEngineNotifications.RaiseAudio("PaperDelivered");
        else if (_isJustSolved) JXEngineNotifications.RaiseAudio("PuzzleSolved");
        _isJustSolved = false;
        (_lastKnownLeaderboardPosition, RankedDown) = (LeaderboardHelper.PlayerRank, false);
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Back from the puzzle he sees where he stands now, unless something else is in the way.</summary>
    public void ShowWhenFree()
    {
        StartRoutine(Show());

        IEnumerator Show()
        {
            var end = StageClock.Now + PatienceAtHome;
            do
            {
                while (IsInTheWay())
                {
                    if (StageClock.Now > end) yield break;
                    yield return null;
                }

                yield return ByItself.Announce();
            }
            while (IsInTheWay());
            ShowDailyLevelDialog();
        }

        static bool IsInTheWay() => ByItself.IsHandBusy || !GlobalHelper.CanShowDialog(strictlyOnline: false);
    }

    /// <summary>Fetches what the puzzle needs, if it isn't there yet, and begins it.</summary>
    public void FetchAndPlay()
    {
        if (!GameHelper.GenericOnlineCheck() || GetLevel() is not { } level) return;
        if (DLCCoordinatorBase.Instance.OrNull() is not { } content) PlayLevel();
        else
            StartRoutine(CoroutineExtension.RunCoroutine(content.DoDlcCheckpoint(DlcGameStateFactory.BuildDailyLevelDlcGameState(level.levelNum)), (_, error) =>
            {
                if (error == null) PlayLevel();
                else content.UICoordinator?.HandleException(error, false);
            }));
    }

    /// <summary>Whoever has a score is told when the day ends, and when he can try again for nothing.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (!isPaused || LeaderboardHelper.Leaderboard is not { } board) return;
        var (now, end, rest, plays) = (JXTime.CurrentServerTimeWithOffset, board.EndTimestamp, Context.CooldownSecondsLeft, Context.Score > 0);
        Remind(NotificationManager.NotificationType.DailyLevel_Ended, plays ? end : 0);
        Remind(NotificationManager.NotificationType.DailyLevel_AboutToEnd, plays && now < end - LastCall ? end - LastCall : 0);
        Remind(NotificationManager.NotificationType.DailyLevel_Replay, plays && rest > 0 && now + rest < end ? now + rest : 0);
    }

    private static void Remind(NotificationManager.NotificationType type, long time) =>
        NotificationManager.Remind($"{type}", QLoc.T("Game", $"{type}"), time, type, $"{type}");

    private void OnRoomStands()
    {
        if (!IsOn && PendingLeaderboardRewardStartTime == 0) return;
        LeaderboardHelper.SetupLeaderboardIfElligible();
        LeaderboardHelper.HandlePendingReward();
        if (CachedResultData != null) OfferResult();
        else if (IsUnread) ByItself.Offer($"paper_{LeaderboardHelper.Board?.StartTimestamp}", () => ShowDailyLevelDialog("autopop"), () => IsUnread);
    }
}

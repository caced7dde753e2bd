using Orvane.Core.Util;

/// <summary>What there is for whoever was in yesterday's paper. Each day waits until it has been paid.</summary>
public sealed partial class DailyLevelManager
{
    private const float kHighPlacementThreshold = .4f;

    private readonly DailyCount _paid = new();
    private List<long> _pending = [];
    private int _lastKnownLeaderboardPosition;

    /// <summary>When the oldest day began that isn't paid yet; 0 for none.</summary>
    public long PendingLeaderboardRewardStartTime => _pending.FirstOrDefault();

    /// <summary>How that day has ended; null as long as it isn't known.</summary>
    public IReadOnlyList<BaseLeaderboardMember>? CachedResultData { get; private set; }

    /// <summary>Somebody has passed him since he last looked.</summary>
    public bool RankedDown { get; private set; }

    /// <summary>He stands higher than when he last looked.</summary>
    public bool RankedUp => LeaderboardHelper.PlayerRank is > 0 and var rank && rank < _lastKnownLeaderboardPosition;

    /// <summary>The best place first.</summary>
    public static ProtoDailyLevelRewardItem[] AllRewards
    {
        get
        {
            var sets = JXProtoDatabase.GetDataByType<ProtoDailyLevelReward>(false);
            return (sets?.GetValueOrDefault((string?)JXProtoDatabase.GetSetting("daily_level_reward_override") ?? "")
                ?? sets?.GetValueOrDefault(UsualRewards))?.rewards
                ?? [];
        }
    }

    /// <param name="rank">1 for the first.</param>
    public static List<GameReward> GetPotentialRewards(int rank) => rank < 1 ? [] : RewardsOf(Array.Find(AllRewards, row => rank <= row.rankThreshold));

    public static List<GameReward> RewardsOf(ProtoDailyLevelRewardItem? row) =>
        GameReward.CreateAll(row?.rewardInfo, SourceType.DailyLevel, new("", "dailylevel_reward", "", "", ""));

    /// <summary>From 1; 0 when he isn't there.</summary>
    public int GetPastRank() => OwnResult is { } own ? own.Rank + 1 : 0;

    public BaseLeaderboardMember? OwnResult =>
        JXGameManager.GetPlayerId()?.ToString() is { } own ? CachedResultData?.FirstOrDefault(member => member.PlayerId == own) : null;

    public void AddPendingLeaderboardRewardStartTime(long startTime)
    {
        if (_pending.Contains(startTime) || _paid[startTime] > 0) return;
        _pending.Add(startTime);
        _pending.Sort();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>What goes on, or is still to come, was over only by a clock that was ahead.</summary>
    public void ForgetDaysFrom(long startTime)
    {
        if (PendingLeaderboardRewardStartTime >= startTime) CachedResultData = null;
        foreach (var start in _pending.FindAll(start => start >= startTime)) LeaderboardHelper.Board?.TellEndLater(start);
        _pending.RemoveAll(start => start >= startTime);
    }

    /// <summary>He has what that day brought, and the day is paid: both in one save.</summary>
    public IReadOnlyList<GameReward> GrantRewards()
    {
        if (PendingLeaderboardRewardStartTime == 0 || CachedResultData == null) return [];
        var rewards = GetPotentialRewards(GetPastRank());
        StatManager.TrackCount("dialog", "dailylevel_reward", "collect", $"{OwnResult?.Score}", $"{GetPastRank()}", 1);
        GameRewardManager.Give(rewards, () =>
        {
            _paid[PendingLeaderboardRewardStartTime] = 1;
            CloseOldestDay();
        });
        GameNotifications.RaiseDailyLevelChangedStates();
        LeaderboardHelper.HandlePendingReward();
        return rewards;
    }

    internal void OnResult(List<BaseLeaderboardMember> members)
    {
        CachedResultData = members;
        if (OwnResult is { Score: > 0 } own)
        {
            _lastLeaderboardTopPlacement = (own.Rank + 1) / (float)members.Count <= kHighPlacementThreshold;
            OfferResult();
            GameNotifications.RaiseDailyLevelChangedStates();
            return;
        }

        CloseOldestDay();
        JXGameManager.SaveUserBlobImmediate(true);
        LeaderboardHelper.HandlePendingReward();
    }

    internal void OnRankChanged()
    {
        GameNotifications.RaiseDailyLevelLeaderboardRankChanged();
        if (RankedDown || _lastKnownLeaderboardPosition == 0 || LeaderboardHelper.PlayerRank <= _lastKnownLeaderboardPosition) return;
        RankedDown = true;
        GameNotifications.RaiseDailyLevelRankDown();
    }

    private void OfferResult() =>
        ByItself.OfferEnd($"paper_result_{PendingLeaderboardRewardStartTime}", () => ShowDailyLevelDialog(), () => CachedResultData != null);

    private void CloseOldestDay()
    {
        _pending.RemoveAt(0);
        CachedResultData = null;
    }
}

using System.Collections;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.LeaderboardV2;

/// <content>
/// The week's race against eight other squads. When it ends, its beginning and the squad are noted down in the save; the first member who comes has the
/// publisher settle it, each sees how it ended, and takes his prize once. Until then nothing counts for the new week.
/// </content>
public sealed partial class SquadsManager
{
    private const float SecondsAfterEnd = 1;
    private const int SecondsOfDoubt = 60;
    private const int SecondsToSettle = 3 * JXTime.SECONDS_IN_A_DAY;
    private const int TriesToSettle = 8; // two minutes at home

    /// <summary>The races whose prize he has had. A clock that is ahead ends one that goes on.</summary>
    private readonly DailyCount _paidRaces = new();

    private long _pendingRaceSquad;

    /// <summary>How often this game has asked for the prize without an answer.</summary>
    private int _triesToSettle;
    private bool _isSettling;
    private bool _hasSettledItself;

    /// <summary>The squad's place or its crowns have changed.</summary>
    public static event Action? OnWeeklyRaceRefreshed;

    /// <summary>When the race began whose prize he hasn't had yet; 0 for none.</summary>
    public long PendingWeeklyRaceLeaderboardRewardStartTime { get; private set; }

    /// <summary>This week's race; null for whoever is in no squad.</summary>
    public SimplePeriodicNonPlayerLeaderboard? WeeklyRace { get; private set; }

    public long WeeklyRaceLeaderboardScore => WeeklyRace?.PlayerMember?.Score ?? 0;

    /// <summary>1 for the first.</summary>
    public int SquadRank => WeeklyRace?.PlayerMember is { } own ? own.Rank + 1 : WeeklyRace?.LeaderboardData.bucketSize ?? 0;

    /// <summary>How last week's race ended, the best first; empty when there is no prize to take.</summary>
    public IReadOnlyList<SquadLBEntry> CachedWeeklyRaceResultData { get; private set; } = [];

    public bool HasWeeklyRaceReward => CachedWeeklyRaceResultData.Count > 0;

    private static string RaceId => JXProtoDatabase.GetSetting("squads_weekly_race_leaderboard_id");

    private static ProtoSquadsWeeklyRaceReward? GetWeeklyRaceRewardData() =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoSquadsWeeklyRaceReward>(JXProtoDatabase.GetSetting("squads_weekly_race_reward_override")) ??
        JXProtoDatabase.GetDataByTypeAndId<ProtoSquadsWeeklyRaceReward>("squads_weekly_race_reward_001_default");

    /// <param name="rank">0 for the first.</param>
    public static ProtoSquadsWeeklyRaceRewardItem? GetWeeklyRaceReward(int rank) =>
        Array.Find(GetWeeklyRaceRewardData()?.rewards ?? [], reward => reward.rank == rank);

    public static int GetEarnedTrophiesForRank(int rank) =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoSquadsRaceTrophies>($"squads_rank_{rank}")?.trophiesWon ?? 0;

    /// <summary>0 for the first; -1 when there was no race.</summary>
    public int GetPastWeeklyRaceRank() => PastRace?.Rank ?? -1;

    /// <inheritdoc cref="GetPastWeeklyRaceRank"/>
    public long GetPastWeeklyRaceScore() => PastRace?.Score ?? -1;

    public List<GameReward> GetMyEarnedWeeklyRaceRewards() => GetEarnedWeeklyRaceRewards(GetPastWeeklyRaceRank());

    /// <param name="rank">0 for the first.</param>
    public static List<GameReward> GetEarnedWeeklyRaceRewards(int rank) =>
        ToRewards(GetWeeklyRaceReward(rank)?.rewardInfo, SourceType.SquadsWeeklyRace, "squad_weekly_race_rewards");

    private SquadLBEntry? PastRace => CachedWeeklyRaceResultData.FirstOrDefault(static squad => squad.IsSelf);

    /// <summary>He has them, and the new week begins for him: both in the same save.</summary>
    public void GrantWeeklyRaceRewards()
    {
        if (!HasWeeklyRaceReward) return;
        StatManager.TrackMilestone("squad_weekly_result_" + MilestoneString, $"{GetPastWeeklyRaceRank()}");
        GameRewardManager.Give(GetMyEarnedWeeklyRaceRewards(), () =>
        {
            _paidRaces[PendingWeeklyRaceLeaderboardRewardStartTime] = 1;
            ClearPendingRace();
        });
        WeeklyRace?.Initialize();
    }

    /// <summary>Settles what has ended, as soon as the publisher can be asked and no board is open. Whatever fails is tried again with the next call.</summary>
    public void CheckWeeklyRaceLeaderboardRewardStatus()
    {
        var start = PendingWeeklyRaceLeaderboardRewardStartTime;
        if (start == 0 && HasLevelUpReward) ByItself.Offer($"squads_level_{CurrentLevel}", ShowWeekEnd, () => HasLevelUpReward);
        if (start == 0 || _isSettling || HasWeeklyRaceReward || _guildBlob == null || WeeklyRace == null || !IsOnline || GameSession.Rack.Exists()) return;
        var end = WeeklyRace.GetEndTimestampForStartTimestamp(start);
        var goesOn = end > JXTime.CurrentServerTime + SecondsOfDoubt; // the clock was ahead
        if (_pendingRaceSquad != _currGuildId || HasJoinedAfter(end) || goesOn)
        {
            if (goesOn) WeeklyRace.TellEndLater(start);
            BeginNewWeek(); // or that prize belongs to others
            return;
        }

        _isSettling = true;
        if (OrvaneUtil.GetOrDefault(Meta, "rewardStartTime", 0L) is var settled && settled >= start && settled <= JXTime.CurrentServerTime) ReadResults(start);
        else if (Packages.GameEndPoint is { } together)
            together.Finalize(_currGuildId, RaceId, start).ContinueWithCallback(answer => ProcessWeeklyRacesData(answer, start));
        else _isSettling = false;
    }

    /// <summary>How any squad stands in this week's race; null when it isn't in one.</summary>
    public static void GetWeeklyRaceLeaderboardDataForSquadId(long squadId, Action<SquadLBEntry?> callback)
    {
        if (Packages.Leaderboard?.Leaderboard is not { } boards) callback(null);
        else boards.GetLeaderboardDataForPlayerId(new LeaderboardId(RaceId), new(squadId), null, 0, 0, false, true, null, false)
            .ContinueWithCallback(answer => callback(answer is { IsSuccessful: true, Entries: [var entry, ..] } ? new SquadLBEntry(entry, false) : null));
    }

    private bool HasJoinedAfter(long time) => GuildBlobMembers?.GetValueOrDefault(Own) is { } own && OrvaneUtil.ToUnixTime(own.JoinDate) >= time;

    private void SetupWeeklyRace()
    {
        if (WeeklyRace != null
            || FeatureLeaderboardManager.Instance.OrNull() is not { } boards
            || boards.GetLeaderboardById(RaceId) is not SimplePeriodicNonPlayerLeaderboard race)
            return;
        WeeklyRace = race;
        race.SetQid(_currGuildId);
        race.LeaderboardData.tier = $"B{OrvaneUtil.GetOrDefault(Meta, "bucket", 0)}";
        race.CanSetup = () => PendingWeeklyRaceLeaderboardRewardStartTime == 0;
        race.CanUpdate = static () => !GameSession.Rack.Exists();
        race.OnLeaderboardPeriodEnded += OnLeaderboardPeriodEnded;
        race.OnScoreRefresh += OnScoreRefresh;
        boards.ObserveLeaderboard(RaceId);
    }

    private void OnScoreRefresh(bool localPlayerOnly) => OnWeeklyRaceRefreshed.Tell();

    private void OnLeaderboardPeriodEnded()
    {
        if (PendingWeeklyRaceLeaderboardRewardStartTime != 0 || WeeklyRace?.History.Current is not { } period || _paidRaces[period.StartTime] > 0) return;
        (PendingWeeklyRaceLeaderboardRewardStartTime, _pendingRaceSquad) = (period.StartTime, _currGuildId);
        JXGameManager.SaveUserBlobImmediate(true);
        CallLater(SecondsAfterEnd, CheckWeeklyRaceLeaderboardRewardStatus); // the board closes its books first
    }

    private void IncrementScoreInWeeklyRaceLeaderboard(int scoreIncrement) => WeeklyRace?.IncrementScore(scoreIncrement, null);

    private void ProcessWeeklyRacesData(Result<GameEndPointServiceResponse, GuildError>? answer, long start)
    {
        if (answer is not { IsSuccessful: true, SuccessValue: { } response } || start != PendingWeeklyRaceLeaderboardRewardStartTime)
        {
            _isSettling = false;
            return;
        }

        var level = CurrentLevel;
        if (response.GuildBlob is { } squad && squad.GuildId.Value == _currGuildId) GuildBlob = squad;
        if (response.responseCode is ResponseCode.SUCCESS or ResponseCode.FINALIZATION_ALREADY_DONE)
        {
            _hasSettledItself = response.responseCode == ResponseCode.SUCCESS;
            if (_hasSettledItself && CurrentLevel > level) SendSystemMessage("SS_ChatType9", "Levelno", $"{CurrentLevel}");
            ReadResults(start);
        }
        else
        {
            GiveUpLater(start);
        }
    }

    private void ReadResults(long start) => WeeklyRace!.GetFinalScores(start, false, (isThere, result) =>
    {
        if (start != PendingWeeklyRaceLeaderboardRewardStartTime) return;
        if (!isThere)
        {
            if (result?.ErrorValue is LeaderboardError.NoScore or LeaderboardError.ScoresForPeriodUnavailable && OrvaneUtil.CurrentTimeOffset == 0)
                BeginNewWeek();
            else GiveUpLater(start);
            return;
        }

        _isSettling = false;
        CachedWeeklyRaceResultData = [.. result!.Entries.Select(static entry => new SquadLBEntry(entry, false))];
        TellResults();
        if (GetPastWeeklyRaceScore() < 1) BeginNewWeek();
        else StartRoutine(ShowAtHome());
    });

    /// <summary>This waits for no turn between two levels: until he has seen it, nothing that he wins counts for the new week.</summary>
    private IEnumerator ShowAtHome()
    {
        while (HasWeeklyRaceReward
            && (ByItself.IsHandBusy || Greeting.IsComing || RoomSpeechBubbleManager.Instance.OrNull() is { IsSpeaking: true } || !GlobalHelper.CanShowDialog()))
            yield return null;
        if (!HasWeeklyRaceReward) yield break;
        ByItself.TakeEnd();
        ShowWeekEnd();
    }

    /// <summary>Whoever has settled the race tells the others.</summary>
    private void TellResults()
    {
        if (!_hasSettledItself || GetPastWeeklyRaceScore() < 1) return;
        _hasSettledItself = false;
        if (GetPastWeeklyRaceRank() == 0) SendSystemMessage("SS_ChatType7");
        else SendSystemMessage("SS_ChatType8", "Rank", $"{GetPastWeeklyRaceRank() + 1}");
        if (PlayerOfTheWeek is { } hero) SendSystemMessage("SS_ChatType11", "HOTW", hero.GetDisplayName());
    }

    /// <summary>A race that can't be settled for days must not hold up all that follow. A few lost answers say nothing of it.</summary>
    private void GiveUpLater(long start)
    {
        _isSettling = false;
        if (++_triesToSettle >= TriesToSettle && JXTime.CurrentServerTime > WeeklyRace?.GetEndTimestampForStartTimestamp(start) + SecondsToSettle)
            BeginNewWeek();
    }

    private void BeginNewWeek()
    {
        ClearPendingRace();
        JXGameManager.SaveUserBlobImmediate(true);
        WeeklyRace?.Initialize();
        OnWeeklyRaceRefreshed.Tell();
    }

    private void ClearPendingRace()
    {
        (PendingWeeklyRaceLeaderboardRewardStartTime, _pendingRaceSquad, _triesToSettle) = (0, 0, 0);
        (_isSettling, _hasSettledItself) = (false, false);
        CachedWeeklyRaceResultData = [];
    }

    private void ForgetRace()
    {
        ClearPendingRace();
        if (WeeklyRace is not { } race) return;
        race.OnLeaderboardPeriodEnded -= OnLeaderboardPeriodEnded;
        race.OnScoreRefresh -= OnScoreRefresh;
        FeatureLeaderboardManager.Instance.OrNull()?.StopObservingLeaderboard(RaceId);
        race.ClearData();
        WeeklyRace = null;
    }
}

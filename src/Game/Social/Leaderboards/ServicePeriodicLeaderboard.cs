using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.LeaderboardV2;

/// <summary>
/// A board with periods that the publisher keeps. The game shows what it knows at once, asks from time to time how the others stand, and keeps how some
/// periods have ended. Whose entry is the own one, and how it grows, the two kinds say.
/// </summary>
public abstract partial class ServicePeriodicLeaderboard : PeriodicLeaderboard
{
    private readonly IServiceLeaderboardRecord _record;

    protected ServicePeriodicLeaderboard(ProtoPeriodicLeaderboard record) : base(record)
    {
        _record = (IServiceLeaderboardRecord)record;
        History = new LeaderboardHistory(_record.historySettings ?? []);
    }

    /// <summary>How somebody stood whom the player has just passed, and where he stands now.</summary>
    public readonly record struct PassedPlayerInfo(string PlayerId, int OldRank, int NewRank, long Score);

    /// <summary>The list is new; true when only the own score has changed.</summary>
    public event Action<bool>? OnScoreRefresh;

    public event Action? OnLeaderboardPeriodStarted;

    /// <summary>The period that has ended is still the current one of the <see cref="History"/>.</summary>
    public event Action? OnLeaderboardPeriodEnded;

    public event Action<string, List<PassedPlayerInfo>>? OnLeaderboardPassedPlayers;

    public LeaderboardHistory History { get; }

    /// <summary>Whether a period may begin; without one it always may.</summary>
    public Func<bool>? CanSetup { get; set; }

    public override List<BaseLeaderboardMember>? Members => History.Current?.Members;

    protected static LeaderboardServiceBase? Service => Packages.Leaderboard?.Leaderboard;

    /// <summary>Shortly before the end nothing is sent any more, and nobody else's word counts about the own score.</summary>
    protected bool IsOpen =>
        History.Current is { } period
            && GetEndTimestampForStartTimestamp(period.StartTime) - Now is >= 1 and var left
            && (_record.noPushSeconds <= 0 || left > _record.noPushSeconds);

    public override void Initialize()
    {
        if (JXTime.CurrentServerTime < 1) return;
        base.Initialize();
        if (IsActive && History.Current == null) SetupLeaderboard();
    }

    public override void SetupLeaderboard()
    {
        if (JXTime.CurrentServerTime < 1 || CanSetup?.Invoke() == false) return;
        if (History.Current is { } running && running.StartTime == StartTimestamp) return; // the clock was behind for a while: the period goes on
        base.SetupLeaderboard();
        var modifier = (_record.configModifiers ?? _record.allModifiers)?.FirstOrDefault(static choice => choice.expression.EvaluateOrDefault(true))?.id;
        if (!History.StartPeriod(StartTimestamp, _record.templateName ?? "", modifier ?? "", _record.tier ?? "")) return;
        UpdateAtNextConvenience(); // others may have begun before him
        OnLeaderboardPeriodStarted.Tell();
    }

    /// <summary>How many periods ago that was.</summary>
    public int PeriodOffset(long periodStartTime) => (int)(GetPeriodNumber(Now) - GetPeriodNumber(periodStartTime));

    /// <summary>Which of several boards of the same name it is; 0 means the period that runs.</summary>
    public string GetBucketName(long startTimestamp = 0) =>
        (startTimestamp == 0 ? History.Current : History.GetData(startTimestamp))?.TemplateModifier ?? "<unknown>";

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var saved = base.GetBlobDataToSave();
        saved.Add("his", History.GetBlobDataToSave());
        return saved;
    }

    public override void RestoreFromBlobData(JsonMap data)
    {
        base.RestoreFromBlobData(data);
        ClearCachedPlayerMember();
        if (OrvaneUtil.GetDictionary(data, "his") is { } history) History.RestoreFromBlobData(history);
        History.SetActivePeriod(GetPeriodicStartTimeForTimestamp(LastUpdate));
    }

    protected override void TurnoverLeaderboardData(long lastActiveStartTimestamp)
    {
        if (History.Current is not { } period) return;
        if (period.StartTime != lastActiveStartTimestamp)
        {
            JXDebugLog.SplunkLog(
                $"Leaderboard rolled over after the 'Current' history period was updated. Rollover period start time: {lastActiveStartTimestamp} Current period start time: {period.StartTime}",
                JXDebugLog.ErrorType.Leaderboard, $"Leaderboard={_record.templateName}&Bucket={period.TemplateModifier}", JXDebugLog.LogLevel.ERROR);
            return;
        }

        OnLeaderboardPeriodEnded.Tell();
        History.EndActivePeriod();
        ClearCachedPlayerMember();
        JXGameManager.RequestSaveUserBlob();
    }

    protected override void TellLateEnd(long startTimestamp)
    {
        var running = History.Current?.StartTime ?? 0;
        History.SetActivePeriod(startTimestamp);
        ClearCachedPlayerMember();
        if (History.Current != null) OnLeaderboardPeriodEnded.Tell();
        History.SetActivePeriod(running);
        ClearCachedPlayerMember();
    }

    protected override void RefreshScores()
    {
        if (History.Current is not { } period) return;
        Read(period.LeaderboardId, null, result =>
        {
            if (result is { IsSuccessful: true } && History.Current == period) OnScoresRefreshed(result, period);
        });
    }

    /// <summary>The own score has grown, or there is one now: everybody here sees it at once, and the publisher hears of it.</summary>
    /// <param name="begunIn">The start of the period for which it counts; 0 for the one that runs.</param>
    protected void ChangeOwnScore(long score, string? extra, Action<LeaderboardHistory.PeriodData> send, long begunIn = 0)
    {
        if (History.Current is not { } period
            || OwnId is not { } own
            || (begunIn == 0 ? !IsActive || period.StartTime != StartTimestamp : period.StartTime != begunIn))
            return;
        SortMembers();
        List<string> before = [.. period.Members.Select(static member => member.PlayerId)];
        if (PlayerMember is not { } member) period.Members.Add(member = new BaseLeaderboardMember(own));
        (member.Score, member.Extra) = (score, extra ?? member.Extra);
        SortMembers();
        OnScoreRefresh.Tell(true);
        JXGameManager.RequestSaveUserBlob();
        if (!IsOpen) return;
        send(period);
        if (_record.sendLeaderboardPositionNotifs) TellWhoWasPassed(before, member, period.Members);
    }

    /// <summary>The publisher knows less of the own score than the game: something has been lost on the way.</summary>
    protected virtual void OnOwnScoreBehind(BaseLeaderboardMember own, LeaderboardHistory.PeriodData period)
    {
    }

    /// <summary>How the ranking is called where the desktop tells of it; null for one that nobody sees.</summary>
    protected virtual string? TitleKey => null;

    /// <summary>Nobody was better, in a period that is over.</summary>
    protected virtual void OnWon()
    {
    }

    /// <summary>What the final list says of the own score, given what was known here.</summary>
    protected virtual long Settle(long final, long known) => final;

    private void Read(LeaderboardId board, int? periodOffset, Action<GetLeaderboardDataResult?> callback)
    {
        if (Service is { } service && OwnId is { } own)
            service.GetLeaderboardDataForPlayerId(board, new Pid(own), 0, 0, _record.bucketSize, false, true, periodOffset, periodOffset != null)
                .ContinueWithCallback(callback);
        else callback(null);
    }

    private void OnScoresRefreshed(GetLeaderboardDataResult page, LeaderboardHistory.PeriodData period)
    {
        List<BaseLeaderboardMember> behind =
            _record.sendLeaderboardPositionNotifs && PlayerMember is { } player ? period.Members.FindAll(member => member.Rank > player.Rank) : [];
        foreach (var entry in page.Entries)
        {
            var id = entry.PlayerId.ToString()!;
            var isOwn = id == OwnId;
            if (isOwn && !IsOpen) continue;
            if (GetMember(id) is not { } member) period.Members.Add(new BaseLeaderboardMember(id, (int)entry.Rank, entry.Score, entry.Extra));
            else if (!isOwn || member.Score <= entry.Score) (member.Score, member.Extra) = (entry.Score, entry.Extra);
            else OnOwnScoreBehind(member, period);
        }

        if (_record.bucketSize > 0 && period.Members.Count > _record.bucketSize) MakeRoom(period.Members, page);
        period.Members.SortAndUpdateRanks();
        if (_record.bucketSize < 1) return;
        OnScoreRefresh.Tell(false);
        if (TitleKey is { } title && behind.Find(member => member.Rank < PlayerMember?.Rank) is { } other)
            // Of all rankings, one is enough.
            NotificationManager.TellWhileAway("passed", QLoc.T("Dialogs", title), QLoc.T2("Dialogs", "Ranking_PassedBy", "name", other.GetDisplayName()));
    }

    /// <summary>Whoever stands in his group no more goes first, and then the last. He himself always has a place.</summary>
    private void MakeRoom(List<BaseLeaderboardMember> members, GetLeaderboardDataResult page)
    {
        var there = page.Entries.Select(static entry => entry.PlayerId.ToString()).ToHashSet();
        members.RemoveAll(member => member.PlayerId != OwnId && !there.Contains(member.PlayerId));
        members.Sort(LeaderboardMemberExtensions.SortByScore);
        while (members.Count > _record.bucketSize) members.RemoveAt(members.FindLastIndex(member => member.PlayerId != OwnId));
    }

    private void TellWhoWasPassed(List<string> before, BaseLeaderboardMember own, List<BaseLeaderboardMember> members)
    {
        var passed = new List<PassedPlayerInfo>();
        for (var i = 0; i < before.IndexOf(own.PlayerId); i++)
            if (members.Find(member => member.PlayerId == before[i]) is { } other && other.Rank > own.Rank)
                passed.Add(new PassedPlayerInfo(other.PlayerId, i, other.Rank, other.Score));
        if (passed.Count > 0) OnLeaderboardPassedPlayers.Tell(PeriodicData.id!, passed);
    }
}

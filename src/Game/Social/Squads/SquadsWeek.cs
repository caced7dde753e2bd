using System.Collections;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.LeaderboardV2;

/// <summary>
/// The squad's race against eight others. When it ends, its beginning and the squad are noted down in the save; the first member who comes has the
/// publisher settle it, each sees how it ended, and takes his prize once. Until then nothing counts for the new week.
/// </summary>
public sealed class SquadsWeek(SquadsManager squads)
{
    private const float SecondsAfterEnd = 1;
    private const int SecondsOfDoubt = 60;
    private const int SecondsToSettle = 3 * JXTime.SECONDS_IN_A_DAY;
    private const int TriesToSettle = 8; // two minutes at home

    /// <summary>The races whose prize he has had. A clock that is ahead ends one that goes on.</summary>
    private readonly DailyCount _paid = new();

    /// <summary>With which he has run in the one that has ended.</summary>
    private long _squad;

    /// <summary>How often this game has asked for the prize without an answer.</summary>
    private int _tries;
    private bool _isSettling;
    private bool _hasSettledItself;

    /// <summary>The squad's place or its crowns have changed.</summary>
    public static event Action? Changed;

    public static string Id => JXProtoDatabase.GetSetting("squads_weekly_race_leaderboard_id");

    /// <summary>When the race began whose prize he hasn't had yet; 0 for none.</summary>
    public long Unpaid { get; private set; }

    /// <summary>This week's; null for whoever is in no squad.</summary>
    public SimplePeriodicNonPlayerLeaderboard? Race { get; private set; }

    /// <summary>How last week's ended, the best first; empty when there is no prize to take.</summary>
    public IReadOnlyList<SquadLBEntry> Results { get; private set; } = [];

    /// <summary>Null when there was no race.</summary>
    public SquadLBEntry? Own => Results.FirstOrDefault(static squad => squad.IsSelf);

    public static void Tell() => Changed.Tell();

    public void Save(BlobSaveDictionary notes)
    {
        notes.Add("pwrs", Unpaid);
        notes.Add("pwrg", _squad);
        notes.Add("paidRaces", _paid.ToString());
    }

    public void Restore(JsonMap notes)
    {
        Unpaid = OrvaneUtil.GetOrDefault(notes, "pwrs", 0L);
        _squad = OrvaneUtil.GetOrDefault(notes, "pwrg", squads.PlayerGuildId);
        _paid.Restore(OrvaneUtil.GetOrDefault(notes, "paidRaces", ""));
    }

    public void Begin()
    {
        if (Race != null
            || FeatureLeaderboardManager.Instance.OrNull() is not { } boards
            || boards.GetLeaderboardById(Id) is not SimplePeriodicNonPlayerLeaderboard race)
            return;
        Race = race;
        race.SetQid(squads.PlayerGuildId);
        race.LeaderboardData.tier = $"B{OrvaneUtil.GetOrDefault(squads.Meta, "bucket", 0)}";
        race.CanSetup = () => Unpaid == 0;
        race.CanUpdate = static () => !GameSession.Rack.Exists();
        race.OnLeaderboardPeriodEnded += OnEnded;
        race.OnScoreRefresh += OnScoreRefresh;
        boards.ObserveLeaderboard(Id);
    }

    /// <summary>He is in another squad, or in none.</summary>
    public void Forget()
    {
        Clear();
        if (Race is not { } race) return;
        race.OnLeaderboardPeriodEnded -= OnEnded;
        race.OnScoreRefresh -= OnScoreRefresh;
        FeatureLeaderboardManager.Instance.OrNull()?.StopObservingLeaderboard(Id);
        race.ClearData();
        Race = null;
    }

    /// <summary>He has the prize, and the new week begins for him: both in the same save.</summary>
    public void Pay()
    {
        if (Results.Count == 0) return;
        StatManager.TrackMilestone("squad_weekly_result_" + squads.MilestoneString, $"{squads.GetPastWeeklyRaceRank()}");
        GameRewardManager.Give(squads.GetMyEarnedWeeklyRaceRewards(), () =>
        {
            _paid[Unpaid] = 1;
            Clear();
        });
        Race?.Initialize();
    }

    /// <summary>As soon as the publisher can be asked and no board is open. Whatever fails is tried again with the next call.</summary>
    public void Settle()
    {
        var start = Unpaid;
        if (start == 0 || _isSettling || Results.Count > 0 || squads.GuildBlob == null || Race == null || !SquadsManager.IsOnline || GameSession.Rack.Exists())
            return;
        var end = Race.GetEndTimestampForStartTimestamp(start);
        var goesOn = end > JXTime.CurrentServerTime + SecondsOfDoubt; // the clock was ahead
        if (_squad != squads.PlayerGuildId || HasJoinedAfter(end) || goesOn)
        {
            if (goesOn) Race.TellEndLater(start);
            BeginNew(); // or that prize belongs to others
            return;
        }

        _isSettling = true;
        if (OrvaneUtil.GetOrDefault(squads.Meta, "rewardStartTime", 0L) is var settled && settled >= start && settled <= JXTime.CurrentServerTime) Read(start);
        else if (Packages.GameEndPoint is { } together)
            together.Finalize(squads.PlayerGuildId, Id, start).ContinueWithCallback(answer => OnSettled(answer, start));
        else _isSettling = false;
    }

    private bool HasJoinedAfter(long time) =>
        squads.GuildBlobMembers?.GetValueOrDefault(JXGameManager.GetPlayerIdOrDefault()) is { } own && OrvaneUtil.ToUnixTime(own.JoinDate) >= time;

    private void OnScoreRefresh(bool localPlayerOnly) => Tell();

    private void OnEnded()
    {
        if (Unpaid != 0 || Race?.History.Current is not { } period || _paid[period.StartTime] > 0) return;
        (Unpaid, _squad) = (period.StartTime, squads.PlayerGuildId);
        JXGameManager.SaveUserBlobImmediate(true);
        squads.CallLater(SecondsAfterEnd, squads.CheckWeeklyRaceLeaderboardRewardStatus); // the board closes its books first
    }

    private void OnSettled(Result<GameEndPointServiceResponse, GuildError>? answer, long start)
    {
        if (answer is not { IsSuccessful: true, SuccessValue: { } response } || start != Unpaid)
        {
            _isSettling = false;
            return;
        }

        var level = squads.CurrentLevel;
        if (response.GuildBlob is { } squad && squad.GuildId.Value == squads.PlayerGuildId) squads.GuildBlob = squad;
        if (response.responseCode is ResponseCode.SUCCESS or ResponseCode.FINALIZATION_ALREADY_DONE)
        {
            _hasSettledItself = response.responseCode == ResponseCode.SUCCESS;
            if (_hasSettledItself && squads.CurrentLevel > level) squads.SendSystemMessage("SS_ChatType9", "Levelno", $"{squads.CurrentLevel}");
            Read(start);
        }
        else
        {
            GiveUpLater(start);
        }
    }

    private void Read(long start) => Race!.GetFinalScores(start, false, (isThere, result) =>
    {
        if (start != Unpaid) return;
        if (!isThere)
        {
            if (result?.ErrorValue is LeaderboardError.NoScore or LeaderboardError.ScoresForPeriodUnavailable && OrvaneUtil.CurrentTimeOffset == 0) BeginNew();
            else GiveUpLater(start);
            return;
        }

        _isSettling = false;
        Results = [.. result!.Entries.Select(static entry => new SquadLBEntry(entry, false))];
        if (Own is not { Score: > 0 } own)
        {
            BeginNew();
            return;
        }

        if (_hasSettledItself) TellOthers(own.Rank);
        squads.StartRoutine(ShowAtHome());
    });

    /// <summary>This waits for no turn between two levels: until he has seen it, nothing that he wins counts for the new week.</summary>
    private IEnumerator ShowAtHome()
    {
        do
        {
            while (Results.Count > 0 && IsInTheWay()) yield return null;
            if (Results.Count > 0) yield return ByItself.Announce();
        }
        while (Results.Count > 0 && IsInTheWay());
        if (Results.Count == 0) yield break;
        ByItself.TakeEnd();
        squads.ShowWeekEnd();

        static bool IsInTheWay() =>
            ByItself.IsHandBusy || Greeting.IsComing || RoomSpeechBubbleManager.Instance.OrNull() is { IsSpeaking: true } || !GlobalHelper.CanShowDialog();
    }

    /// <summary>As whoever has settled it does.</summary>
    private void TellOthers(int rank)
    {
        _hasSettledItself = false;
        if (rank == 0) squads.SendSystemMessage("SS_ChatType7");
        else squads.SendSystemMessage("SS_ChatType8", "Rank", $"{rank + 1}");
        if (squads.PlayerOfTheWeek is { } hero) squads.SendSystemMessage("SS_ChatType11", "HOTW", hero.GetDisplayName());
    }

    /// <summary>A race that can't be settled for days must not hold up all that follow. A few lost answers say nothing of it.</summary>
    private void GiveUpLater(long start)
    {
        _isSettling = false;
        if (++_tries >= TriesToSettle && JXTime.CurrentServerTime > Race?.GetEndTimestampForStartTimestamp(start) + SecondsToSettle) BeginNew();
    }

    private void BeginNew()
    {
        Clear();
        JXGameManager.SaveUserBlobImmediate(true);
        Race?.Initialize();
        Tell();
    }

    private void Clear()
    {
        (Unpaid, _squad, _tries) = (0, 0, 0);
        (_isSettling, _hasSettledItself) = (false, false);
        Results = [];
    }
}

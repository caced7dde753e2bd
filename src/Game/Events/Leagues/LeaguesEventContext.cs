using System.Globalization;
using MarzelMatch.Leagues.State;
using Orvane.Core.Util;

/// <summary>How the player stands: his points of the week, his hill, and the group in which he flies there.</summary>
public sealed partial class LeaguesEventContext : EventTypeContext
{
    private const int LEAGUES_PERFORMANCE_ENTIRES_MAX_COUNT = 3;
    private const string CooldownSetting = "leagues_leaderboard_cooldown_time";

    private readonly OrderedDictionary<string, LeaguesPerformaceData> _leaguesPerformaceDatas = [];

    /// <summary>What other weeks have brought, by their beginning: a wrong clock may have ended one that goes on.</summary>
    private readonly DailyCount _weeks = new();

    /// <summary>Those whose crate he has had.</summary>
    private readonly DailyCount _crates = new();

    /// <summary>When the week began that has brought the score; 0 in older saves.</summary>
    private long _week;

    private int _lastSeenRank = -1;
    private int _lastSeenCachedValue = -1;

    public LeaguesEventFeatureManager Owner => (LeaguesEventFeatureManager)manager!;

    /// <summary>What the week has brought so far.</summary>
    public int Score { get; private set; }

    /// <summary>What the running level has brought. It counts when the level is won.</summary>
    public int InLevelEventItemAmount { get; private set; }

    /// <summary>The hill, from 0.</summary>
    public int Tier { get; private set; }

    /// <summary>Players of one hill compete with others who climb as fast.</summary>
    public int Bucket { get; private set; }

    /// <summary>As what the running level counts. Without the publisher it doesn't.</summary>
    public EventLevelType CurrentEventLevelType { get; set; }

    public bool EventActiveInLevel => CurrentEventLevelType != EventLevelType.InvalidLevel;

    /// <summary>Where the player last saw himself, from 0; -1 when he hasn't looked this week.</summary>
    public int LastSeenRank
    {
        get => _lastSeenRank;
        set => (_lastSeenCachedValue, _lastSeenRank) = (_lastSeenRank, value);
    }

    public long InfoDialogLastSeenTimestamp { get; private set; }

    /// <summary>When the week began whose crate the player hasn't had yet; 0 for none. Until then no other begins for him.</summary>
    public long PendingLeaderboardRewardStartTime { get; set; }

    /// <summary>A week is over, and the player hasn't opened its crate: what he gathers now is for the next one.</summary>
    public bool IsBetweenWeeks => PendingLeaderboardRewardStartTime > 0 || Owner.LeaderboardHelper.IsWeekOver;

    public BaseEvent_UIData? UIData => CurrentEventInstance?.UIData;
    public Leagues_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as Leagues_ScoreData;
    public Leagues_W2EData? W2EData => CurrentEventInstance?.W2EData as Leagues_W2EData;
    public Leagues_WatchToEarn? LeaguesWatchToEarn => WatchToEarn as Leagues_WatchToEarn;

    /// <summary>The hills, from the lowest.</summary>
    public static IEnumerable<ProtoLeagueTier> AllTierData =>
        JXProtoDatabase.GetDataByType<ProtoLeagueTier>(true)?.Values.OrderBy(static hill => hill.tier) ?? Enumerable.Empty<ProtoLeagueTier>();

    public ProtoLeagueTier? CurrentTierData => GetTierData(Tier);
    public ProtoLeagueTier? PreviousTierData => GetTierData(Tier - 1);
    public ProtoLeagueTier? NextTierData => GetTierData(Tier + 1);

    /// <summary>Seconds. Whoever mistypes them doesn't end the week before it begins.</summary>
    public static long LeaguesLeaderbaordCooldown =>
        (long)JXProtoDatabase.GetSetting(CooldownSetting) is > 0 and < JXTime.SECONDS_IN_A_WEEK and var seconds ? seconds : 0;

    /// <summary>Until nobody gathers any more, or from then on until there are crates.</summary>
    public override long EndTimestamp => Owner.LeaderboardHelper.Leaderboard is not { } board ? base.EndTimestamp
        : board.EndTimestamp - (Owner.IsFlying ? LeaguesLeaderbaordCooldown : 0);

    /// <summary>Below zero when nobody gathers any more this week. 0 without a board.</summary>
    public long SecondsToGather => Owner.LeaderboardHelper.Leaderboard is { } board ? board.TimeRemaining - LeaguesLeaderbaordCooldown : 0;

    /// <summary>The last hours of a week: nobody gathers any more.</summary>
    public bool HasWindDropped => SecondsToGather < 0 && SecondsLeftWithoutCooldown > 0;

    /// <summary>Until the week is over.</summary>
    public long SecondsLeftWithoutCooldown => Owner.LeaderboardHelper.Leaderboard?.TimeRemaining ?? 0;

    /// <summary>From 1; 0 for whoever isn't on the board.</summary>
    public int Rank => Owner.LeaderboardHelper.Leaderboard?.PlayerMember is { } own ? own.Rank + 1 : 0;

    public bool WasPromoted => Owner.GetPastRank() is >= 0 and var rank && InPromotionZone(rank);
    public bool WasDemoted => Owner.GetPastRank() is >= 0 and var rank && InDemotionZone(rank);

    public static ProtoLeagueTier? GetTierData(int tier) =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoLeagueTier>(string.Create(CultureInfo.InvariantCulture, $"lg_tier_{tier}"));

    /// <param name="rank">0 for the first.</param>
    public bool InPromotionZone(int rank) => CurrentTierData?.Promotes(rank) == true;

    /// <inheritdoc cref="InPromotionZone"/>
    public bool InDemotionZone(int rank) => CurrentTierData?.Demotes(rank) == true;

    public void UpdateInfoDialogLastSeenTimestamp(long timestamp)
    {
        InfoDialogLastSeenTimestamp = timestamp;
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>He knows this week already: only a wrong clock had ended it.</summary>
    public bool HasFlownIn(long week) => _weeks[week] > 0;

    public bool HasCrateOf(long week) => _crates[week] > 0;

    public void NoteCrate() => _crates[PendingLeaderboardRewardStartTime] = 1;

    /// <summary>The week that runs now: he has what it has brought him so far.</summary>
    public void BeginWeek(long start)
    {
        if (start == _week) return;
        if (_week > 0) Note(_week);
        (_week, Score) = (start, Math.Max(Score, _weeks[start]));
    }

    /// <summary>The week is over: the hill stays, and so does what still blows.</summary>
    public void EndWeek()
    {
        Note(_week > 0 ? _week : PendingLeaderboardRewardStartTime);
        (_week, PendingLeaderboardRewardStartTime, InLevelEventItemAmount) = (0, 0, 0);
        (_lastSeenRank, _lastSeenCachedValue) = (-1, -1);
    }

    private void Note(long week)
    {
        if (Score > 0) _weeks[week] = Score;
        Score = 0;
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var history = new BlobSaveDictionary();
        foreach (var (end, result) in _leaguesPerformaceDatas.TakeLast(LEAGUES_PERFORMANCE_ENTIRES_MAX_COUNT)) history.Add(end, result.ToDictionary());
        var seen = new BlobSaveList();
        foreach (var step in _ftueStates) seen.Add(step);
        var saved = base.GetBlobDataToSave();
        foreach (var (key, number) in ((string, long)[])
            [("lp", Score), ("tr", Tier), ("bkt", Bucket), ("lsr", _lastSeenRank), ("idlst", InfoDialogLastSeenTimestamp),
                ("cbpt", CurrentBoosterPurchaseTimestamp), ("cbd", _boosterSeconds), ("bat", BundleActivatedTimestamp), ("blpt", BundleLastPopupTimestamp)])
            saved.Add(key, number);
        saved.AddGathered("ilp", InLevelEventItemAmount + ((Owner.GetState() as Leagues_ValidPlayBaseState)?.PointsToCome ?? 0));
        saved.AddGathered("ilt", (int)CurrentEventLevelType);
        saved.Add("cab", CurrentActiveBoosterId);
        saved.Add("ftue", seen);
        saved.Add("lpd", history);
        saved.Add("week", _week);
        saved.Add("weeks", _weeks.ToString());
        saved.Add("crates", _crates.ToString());
        return saved;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        (Score, Tier, Bucket) = (OrvaneUtil.GetCount(savedData, "lp"), OrvaneUtil.GetCount(savedData, "tr"), OrvaneUtil.GetCount(savedData, "bkt"));
        (InLevelEventItemAmount, CurrentEventLevelType) =
            (OrvaneUtil.GetCount(savedData, "ilp"), (EventLevelType)OrvaneUtil.GetOrDefault(savedData, "ilt", (int)EventLevelType.InvalidLevel));
        _lastSeenRank = OrvaneUtil.GetOrDefault(savedData, "lsr", -1);
        PendingLeaderboardRewardStartTime = OrvaneUtil.GetOrDefault(savedData, LeaguesEventFeatureManager.PendingRewardKey, 0L); // older saves have it here
        InfoDialogLastSeenTimestamp = OrvaneUtil.GetOrDefault(savedData, "idlst", 0L);
        CurrentActiveBoosterId = OrvaneUtil.GetOrDefault(savedData, "cab", "")!;
        (CurrentBoosterPurchaseTimestamp, _boosterSeconds) = (OrvaneUtil.GetOrDefault(savedData, "cbpt", 0L), OrvaneUtil.GetOrDefault(savedData, "cbd", 0L));
        (BundleActivatedTimestamp, BundleLastPopupTimestamp) = (OrvaneUtil.GetOrDefault(savedData, "bat", 0L), OrvaneUtil.GetOrDefault(savedData, "blpt", 0L));
        _week = OrvaneUtil.GetOrDefault(savedData, "week", 0L);
        _weeks.Restore(OrvaneUtil.GetOrDefault(savedData, "weeks", ""));
        _crates.Restore(OrvaneUtil.GetOrDefault(savedData, "crates", ""));
        _ftueStates.Clear();
        _ftueStates.UnionWith((OrvaneUtil.GetList<object>(savedData, "ftue") ?? []).OfType<string>());
        _leaguesPerformaceDatas.Clear();
        foreach (var (end, result) in OrvaneUtil.GetDictionary(savedData, "lpd") ?? [])
            _leaguesPerformaceDatas[end] = LeaguesPerformaceData.FromDictionary(result as JsonMap);
    }
}

/// <summary>
/// The player's part in the big jelly: his crystals, what he has thrown, and which level comes next. Levels cost crystals, and new levels of the
/// journey leave some.
/// </summary>
public sealed partial class RorevUverContext : EventTypeContext
{
    private const string StartKey = "EventStartTimestamp";
    private const string DurationKey = "EventDuration";
    private const string SquadKey = "squad";
    private const string ShardsKey = "ShardsCount";
    private const string SuperCannonKey = "SuperCannonProgress";
    private const string SeenKey = "LastSeenScore";
    private const string FreePlayKey = "PrevFreePlayTimestamp";
    private const string AskedKey = "LastRequestedShardsTimestamp";
    private const string HelpersKey = "helpers";
    private const string LessonKey = "HasPlayedLevelFtue";
    private const string OpenedKey = "LastOpenedMainUiTimestamp";
    private const string RecentKey = "RecentLevelsPlayed";
    private const string SeenLessonsKey = "ftueSeen";
    private const string ToldKey = "HasSeenSquadsGRToast";
    private const string DamageKey = "damage";
    private const string BestKey = "best";
    private const string EarnsKey = "earns";
    private const string ShareKey = "share";
    private const int RECENT_LEVELS_QUEUE_SIZE = 5;

    /// <summary>Who has sent crystals since he last asked for some: each can do it once.</summary>
    private readonly HashSet<string> _helpers = [];

    /// <summary>For dialogs that are opened by nobody's event.</summary>
    public static RorevUverContext Example => new()
    {
        EventInstanceScheduler = BaseEvent_SchedulerData.Load(RorevUverEventManager.Schedule),
        CurrentEventId = "GummyRush001",
        ShardsWalletCount = 42
    };

    protected override IEnumerable<string> Lasting => [.. base.Lasting, LessonKey, SeenLessonsKey, OpenedKey];

    // The squad's raid, as the publisher has confirmed it. 0 before that.

    public long EventStartTimestamp { get; private set; }
    public long EventDuration { get; private set; }

    /// <summary>What he has thrown counts for that squad, and for no other.</summary>
    public long SquadId { get; private set; }

    public override long StartTimestamp => EventStartTimestamp > 0 ? EventStartTimestamp : base.StartTimestamp;
    public override long EndTimestamp => EventStartTimestamp > 0 ? EventStartTimestamp + EventDuration : base.EndTimestamp;

    /// <summary>All he has thrown at the jelly. The publisher may not have heard of the last of it yet.</summary>
    public long Damage { get; private set; }

    /// <summary>What the running level has thrown. A save counts it already: whoever closes the game has thrown it all the same.</summary>
    public int DamageInLevel { get; set; }

    /// <summary>Winning the running level, or the last one, leaves crystals.</summary>
    public bool EarnsShardsInLevel { get; set; }

    /// <summary>With one level.</summary>
    public long BestAttack { get; private set; }

    /// <summary>He has had what this jelly brings him.</summary>
    public bool HasShare { get; set; }

    /// <summary>What the squad had eaten when he last looked.</summary>
    public long LastSeenScore { get; set; }

    /// <summary>The main sheet came last.</summary>
    public long LastOpenedMainUiTimestamp { get; set; }

    /// <summary>He knows that his squad may have crystals for him.</summary>
    public bool HasSeenSquadsGRChatToast { get; private set; }

    /// <summary>How far the large catapult is loaded. It goes along from level to level.</summary>
    public int SuperCannonProgress { get; set; }

    /// <summary>What he has been told in the lane.</summary>
    public FTUEGroup FTUESeen { get; private set; }

    [Flags]
    public enum FTUEGroup
    {
        None = 0,

        /// <summary>How one throws.</summary>
        Group1 = 1,

        /// <summary>What the lamps are for.</summary>
        Group2 = 2,
    }

    // The next level

    /// <summary>In the region's list; -1 when none is chosen.</summary>
    public int LevelIndex { get; private set; } = -1;

    /// <summary>He has paid for it to count more.</summary>
    public bool IsLevelBoosted { get; set; }

    /// <summary>Bought when he had no moves left: until the level ends everything counts twice.</summary>
    public bool Is2xDamageDbActive { get; set; }

    /// <summary>The catapults beside the board, as long as there is one.</summary>
    public RorevUverGameHudController? GameHudController { get; set; }

    public Queue<int> RecentLevelsPlayed { get; } = [];
    public bool HasPlayedLevelFtue { get; private set; }

    public static ProtoRegion? Region => JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>("RorevUver001");

    /// <summary>Chosen when somebody first asks, and kept until the next choice.</summary>
    public ProtoArcadeLevel? CurrentLevel
    {
        get
        {
            if (Region?.levels is not { Length: > 0 } levels) return null;
            if (LevelIndex < 0) LevelIndex = HasPlayedLevelFtue ? SelectRandomLevel(levels.Length) : 0;
            return levels[Math.Min(LevelIndex, levels.Length - 1)];
        }
    }

    /// <summary>Of what he throws in this level.</summary>
    public int ScoreMultiplier => (IsLevelBoosted ? BoostedPlayMultiplier : 1) * (Is2xDamageDbActive ? 2 : 1);

    private static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    public void MarkFTUEComplete(FTUEGroup group)
    {
        FTUESeen |= group;
        JXGameManager.RequestSaveUserBlob();
    }

    public void MarkSquadsGRChatToastSeen()
    {
        HasSeenSquadsGRChatToast = true;
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>The next visit chooses anew.</summary>
    public void ResetLevelCachedData() => (LevelIndex, IsLevelBoosted, Is2xDamageDbActive) = (-1, false, false);

    /// <summary>The board stands: now it is paid for, and won't come again soon.</summary>
    public void TakePlay(int price, bool isFree)
    {
        ShardsWalletCount -= price;
        if (isFree) PrevFreePlayTimestamp = JXTime.SteadyUnix;
        HasPlayedLevelFtue = true;
        RecentLevelsPlayed.Enqueue(LevelIndex);
        if (RecentLevelsPlayed.Count > RECENT_LEVELS_QUEUE_SIZE) RecentLevelsPlayed.Dequeue();
    }

    /// <summary>What a level has thrown.</summary>
    public void AddDamage(int damage)
    {
        DamageInLevel = 0;
        Damage += damage;
        BestAttack = Math.Max(BestAttack, damage);
    }

    /// <summary>The squad knows of more than his save does: he has thrown elsewhere, too.</summary>
    public void Learn(long damage, long best) => (Damage, BestAttack) = (Math.Max(Damage, damage), Math.Max(BestAttack, best));

    /// <summary>His squad throws at the jelly, and he with it. Whatever he has done for another one stays there.</summary>
    public void SetEventStartTimeAndDuration(long start, long duration, long squad)
    {
        if (start != EventStartTimestamp || squad != SquadId) (Damage, BestAttack) = (0, 0);
        (EventStartTimestamp, EventDuration, SquadId) = (start, duration, squad);
    }

    /// <summary>He is in no squad any more, and the next one's own time holds.</summary>
    public void ForgetSquad() => (EventStartTimestamp, EventDuration, SquadId, Damage, BestAttack) = (0, 0, 0, 0, 0);

    /// <summary>Nothing is left for the next jelly but what he has learnt.</summary>
    protected override void BeginAnew()
    {
        (ShardsWalletCount, SuperCannonProgress, LastSeenScore, PrevFreePlayTimestamp, LastRequestedShardsTimestamp) = (0, 0, 0, 0, 0);
        (HasSeenSquadsGRChatToast, HasShare) = (false, false);
        _helpers.Clear();
        RecentLevelsPlayed.Clear();
        ForgetSquad();
        ResetLevelCachedData();
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(StartKey, EventStartTimestamp);
        data.Add(DurationKey, EventDuration);
        data.Add(SquadKey, SquadId);
        data.Add(ShardsKey, ShardsWalletCount);
        data.Add(SuperCannonKey, SuperCannonProgress);
        data.Add(SeenKey, LastSeenScore);
        data.Add(FreePlayKey, PrevFreePlayTimestamp);
        data.Add(AskedKey, LastRequestedShardsTimestamp);
        data.AddObject(HelpersKey, _helpers.ToList(), true);
        data.Add(LessonKey, HasPlayedLevelFtue);
        data.Add(SeenLessonsKey, (int)FTUESeen);
        data.Add(OpenedKey, LastOpenedMainUiTimestamp);
        data.Add(ToldKey, HasSeenSquadsGRChatToast);
        data.AddObject(RecentKey, RecentLevelsPlayed.ToList(), true);
        data.Add(DamageKey, Damage + DamageInLevel);
        data.Add(BestKey, Math.Max(BestAttack, DamageInLevel));
        data.AddGathered(EarnsKey, EarnsShardsInLevel);
        data.Add(ShareKey, HasShare);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        (EventStartTimestamp, EventDuration, SquadId) = (Read(StartKey), Read(DurationKey), Read(SquadKey));
        (ShardsWalletCount, SuperCannonProgress, LastSeenScore) = ((int)Read(ShardsKey), (int)Read(SuperCannonKey), Read(SeenKey));
        (PrevFreePlayTimestamp, LastRequestedShardsTimestamp, LastOpenedMainUiTimestamp) = (Read(FreePlayKey), Read(AskedKey), Read(OpenedKey));
        HasPlayedLevelFtue = OrvaneUtil.GetOrDefault(savedData, LessonKey, false);
        FTUESeen = (FTUEGroup)Read(SeenLessonsKey);
        HasSeenSquadsGRChatToast = OrvaneUtil.GetOrDefault(savedData, ToldKey, false);
        (Damage, BestAttack, DamageInLevel) = (Read(DamageKey), Read(BestKey), 0);
        EarnsShardsInLevel = OrvaneUtil.GetOrDefault(savedData, EarnsKey, false);
        HasShare = OrvaneUtil.GetOrDefault(savedData, ShareKey, false);
        _helpers.Clear();
        _helpers.UnionWith(OrvaneUtil.GetList<string>(savedData, HelpersKey) ?? []);
        RecentLevelsPlayed.Clear();
        foreach (var index in (OrvaneUtil.GetList<int>(savedData, RecentKey) ?? []).TakeLast(RECENT_LEVELS_QUEUE_SIZE)) RecentLevelsPlayed.Enqueue(index);

        long Read(string key) => OrvaneUtil.GetOrDefault(savedData, key, 0L);
    }

    /// <summary>None of the last few, and never the first, which is for who has never thrown. With too few levels the oldest of them comes again.</summary>
    private int SelectRandomLevel(int count)
    {
        int[] others = [.. Enumerable.Range(1, Math.Max(0, count - 1)).Except(RecentLevelsPlayed)];
        return others.Length > 0 ? others[Random.Shared.Next(others.Length)] : RecentLevelsPlayed.FirstOrDefault();
    }
}

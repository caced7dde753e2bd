/// <summary>
/// The day's turn of the prize wheel, and what the maker's games send each other. The other games are settings; there is none yet.
/// </summary>
public sealed class CrossGameManager : Manager<CrossGameManager>, IUserBlobCallbacks2
{
    /// <summary>How a game is shown: the names of its pictures, and the key of its name.</summary>
    public readonly record struct AppInfo(string ShortIcon, string LongIcon, string PromoIcon, string LocName);

    public const long SECONDS_INTERVAL_FOR_EXPIRY = 86400;
    public const string LAST_GRANT_TIME = "last_grant_time";

    private const string TurnsKey = "turns";
    private const string TurnsByWallKey = "turns_by_wall";

    /// <summary>This game.</summary>
    public const string APP_KEY = "marzelmatch";

    private static Dictionary<string, AppInfo>? _apps;

    private readonly List<BriselReward> rewardsQueue = [];
    private readonly List<BriselReward> installsQueue = [];

    private readonly DailyCount _turns = new();

    /// <summary>By the day on the wall: while the machine is off, nothing else tells the time, and that may go to and fro.</summary>
    private readonly DailyCount _turnsByWall = new();

    private long lastGrantTime;

    /// <summary>This game, and then the others.</summary>
    public static Dictionary<string, AppInfo> appKeyToAppInfo => _apps ??= new[] { $"{APP_KEY};;;;SDB_App", PartnerSetting(1), PartnerSetting(2) }
        .Select(static line => line.Split(';')).Where(static fields => fields.Length == 5)
        .ToDictionary(static fields => fields[0], static fields => new AppInfo(fields[1], fields[2], fields[3], fields[4]));

    // What is being given: the expressions in the data that do it ask for this
    public int RewardAmount { get; set; }
    public string RewardString { get; set; } = "";
    public string RewardDonorGame { get; set; } = "";
    public string RewardReason { get; set; } = "";

    /// <summary>Off while a level is played.</summary>
    public bool BriselRewardsSyncEnabled { get; set; } = true;

    private static long Now => JXTime.SteadyUnix;
    private static long Wall => JXTime.CurrentServerTimeWithOffsetAndFallback;

    /// <summary>The wheel opens again when the day ends at Greenwich.</summary>
    public static long GetCurrentIntervalEndTime() => EndOfDay(Now);

    public static Wheel GetWheel() => Wheel.WheelFactoryFromSpreadsheet();

    /// <summary>What a player can do with a prize of that game.</summary>
    public static string GetAwardType(string appKey, bool isInstalled) => appKey == APP_KEY ? "Collect"
        : appKey != "" && PartnerSetting(2).StartsWith(appKey + ";", StringComparison.Ordinal) ? isInstalled ? "SendPlay" : "SendGet" : "Send";

    public long GetNextAllowedToSpinTime() => Now + GetTimeUntilNextSpin();

    public long GetTimeUntilNextSpin() => Math.Max(_turns[DayOf(Now)] > 0 ? EndOfDay(Now) - Now : 0, _turnsByWall[DayOf(Wall)] > 0 ? EndOfDay(Wall) - Wall : 0);

    public string GetFormattedTimeUntilNextSpin() => JXTime.SecondsAsFormattedString(GetTimeUntilNextSpin(), 2);

    public bool IsAlreadyGrantedForCurrentInterval() => GetTimeUntilNextSpin() > 0;

    public void RecordGrant()
    {
        lastGrantTime = Now;
        _turns[DayOf(Now)] = _turnsByWall[DayOf(Wall)] = 1;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public GiftInbox GetGiftInbox() => GiftInbox.GiftInboxFactory(rewardsQueue, installsQueue);

    public BlobSaveDictionary GetBlobDataToSave() =>
        new() { { LAST_GRANT_TIME, lastGrantTime }, { TurnsKey, _turns.ToString() }, { TurnsByWallKey, _turnsByWall.ToString() } };

    public void RestoreFromBlobData(JsonMap data)
    {
        lastGrantTime = OrvaneUtil.GetOrDefault(data, LAST_GRANT_TIME, 0L);
        _turns.Restore(OrvaneUtil.GetOrDefault(data, TurnsKey, ""));
        _turnsByWall.Restore(OrvaneUtil.GetOrDefault(data, TurnsByWallKey, ""));
        _turns[DayOf(lastGrantTime)] = 1;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PrizeWheelState.ProtoExpressionInit();
    }

    private static long DayOf(long time) => time / SECONDS_INTERVAL_FOR_EXPIRY;

    private static long EndOfDay(long time) => time - time % SECONDS_INTERVAL_FOR_EXPIRY + SECONDS_INTERVAL_FOR_EXPIRY;

    /// <summary>"key;short icon;long icon;large picture;key of its name", or nothing.</summary>
    private static string PartnerSetting(int number) => JXProtoDatabase.GetSetting($"crossgame_partner_{number}") ?? "";
}

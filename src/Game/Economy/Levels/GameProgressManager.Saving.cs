using System.Collections;
using System.Globalization;

public partial class GameProgressManager
{
    private const string kEocAttemptKey = "eac";
    private const string AttemptsKey = "attempts";
    private const string FN_HIGHSCORE = "highScore";
    private const string FN_STARS = "stars";
    private const string FN_UNLOCKED = "unlocked";
    private const string FN_MAX_COMPLETION_RATIO = "maxComplete";
    private const string FN_LEVELPLAYCOUNT = "levelplaycount";
    private const string FN_LEVELPLAYCOUNT_NEW = "levelplaycountnew";
    private const string FN_REGIONDOCOMPLETEDVIGNETTE = "regiondocompletedvignette";
    private const string FN_REGIONFIRSTCOMPLETION = "regionfirstcompletion";
    private const string FN_LEVELCOMPLETEDBYID = "levelcompletedbyid";
    private const string FN_ATTEMPTSPERDAY = "levelattempts";
    private const string FN_LEVELSWONPERDAY = "levelswon";
    private const string FN_LEVELSWONPERDAY_30 = "levelswon_30";
    private const string FN_POWERUPUSED_PERDAY14 = "powerupused_14";
    private const int MostOldPlays = 10000;

    private (string Key, DailyMovingAverage Average)[] Averages =>
    [
        (FN_ATTEMPTSPERDAY, _levelAttemptsPerDay), (FN_LEVELSWONPERDAY, LevelsWonPerDay), (FN_LEVELSWONPERDAY_30, LevelsWonPerDay30),
        (FN_POWERUPUSED_PERDAY14, PowerUpUsedPerDay14),
    ];

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var levels = new BlobSaveDictionary();
        foreach (var (name, record) in _levelData)
        {
            var plays = new BlobSaveDictionary();
            foreach (var (device, count) in record.LevelPlayCountDict) plays.Add(device, count);
            levels.Add(name, new BlobSaveDictionary
            {
                { FN_HIGHSCORE, record.HighScore },
                { FN_STARS, record.Stars },
                { FN_UNLOCKED, record.Unlocked },
                { FN_MAX_COMPLETION_RATIO, record.MaxCompletionRatio },
                { FN_LEVELCOMPLETEDBYID, record.LevelCompletedById },
                { FN_LEVELPLAYCOUNT, 0 },
                { FN_LEVELPLAYCOUNT_NEW, plays },
            });
        }

        var regions = new BlobSaveDictionary();
        foreach (var (number, record) in _regionData)
            regions.Add(
                number,
                new BlobSaveDictionary { { FN_REGIONDOCOMPLETEDVIGNETTE, record.DoCompletedVignette }, { FN_REGIONFIRSTCOMPLETION, record.FirstCompletion } });
        var section = new BlobSaveDictionary
        {
            { "gpmlevelrewards", pendingLevelRewards.GetBlobDataToSave() },
            { "gpmzonerewards", pendingZoneRewards.GetBlobDataToSave() },
            { "gpmleveldata", levels },
            { "gpmregiondata", regions },
        };
        foreach (var (key, average) in Averages) section.Add(key, new BlobSaveList(average.ToPackedList().GetEnumerator(), false));
        section.Add(kEocAttemptKey, _eocAttemptCount);
        section.Add(AttemptsKey, Attempts);
        if (WonLevel is { } won) section.Add(WonLevelKey, won.GetBlobDataToSave());
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        if (OrvaneUtil.GetDictionary(data, "gpmlevelrewards") is { } levelRewards) pendingLevelRewards.RestoreFromBlobData(levelRewards);
        if (OrvaneUtil.GetDictionary(data, "gpmzonerewards") is { } zoneRewards) pendingZoneRewards.RestoreFromBlobData(zoneRewards);
        WonLevel = WonLevel.From(OrvaneUtil.GetDictionary(data, WonLevelKey));
        _levelData.Clear();
        ForgetLastLevels();
        _eocAttemptCount = OrvaneUtil.GetOrDefault(data, kEocAttemptKey, 0);
        Attempts = OrvaneUtil.GetOrDefault(data, AttemptsKey, 0);
        foreach (var (number, value) in OrvaneUtil.GetDictionary(data, "gpmregiondata") ?? [])
            if (value is JsonMap region)
                _regionData[number] = new ProgressRegionData(
                    OrvaneUtil.GetOrDefault(region, FN_REGIONDOCOMPLETEDVIGNETTE, false),
                    OrvaneUtil.GetOrDefault(region, FN_REGIONFIRSTCOMPLETION, true));
        foreach (var (name, value) in OrvaneUtil.GetDictionary(data, "gpmleveldata") ?? [])
            if (value is JsonMap level) _levelData[name] = ReadLevel(level);
        AddDefaultProgressLevelData(FirstLevel);
        foreach (var (key, average) in Averages)
        {
            average.Setup(OrvaneUtil.GetList<long>(data, key));
            average.Add(0);
        }

        DataLoaded = true;
        GameNotifications.RaiseMainMenuRefresh(nameof(RestoreFromBlobData));
    }

    private static ProgressLevelData ReadLevel(JsonMap level)
    {
        var score = OrvaneUtil.GetOrDefault(level, FN_HIGHSCORE, 0);
        var stars = OrvaneUtil.GetOrDefault(level, FN_STARS, 0f);
        var isUnlocked = OrvaneUtil.GetOrDefault(level, FN_UNLOCKED, true);
        var ratio = OrvaneUtil.GetOrDefault(level, FN_MAX_COMPLETION_RATIO, 0f);
        var completedBy = OrvaneUtil.GetOrDefault(level, FN_LEVELCOMPLETEDBYID, ProgressLevelData.NotCompletedByFriend)!;
        if (OrvaneUtil.GetDictionary(level, FN_LEVELPLAYCOUNT_NEW) is { Count: > 0 } plays)
            return new ProgressLevelData(score, stars, isUnlocked,
                plays.Keys.ToDictionary(device => device, device => OrvaneUtil.GetOrDefault(plays, device, 0)),
                ratio, completedBy);
        var oldPlays = OrvaneUtil.GetOrDefault(level, FN_LEVELPLAYCOUNT, 0);
        return new ProgressLevelData(score, stars, isUnlocked, oldPlays < MostOldPlays ? oldPlays : 0, ratio, completedBy);
    }

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        Register("CanReachBlobLastUnlockedLevel", true, progress =>
            progress.GetLastUnlockedLevel() is not { levelNum: > 0 and var number } || number >= progress.GetMaxLevelPassed());
        Register("GetLastUnlockedLevel", 0, progress => progress.GetLastUnlockedLevelNum());
        Register("GetAverageLevelAttemptsPerDay", 0, progress => progress._levelAttemptsPerDay.GetAverage());
        Register("GetAverageLevelsWonPerDay", 0, progress => progress.LevelsWonPerDay.GetAverage());
        Register("GetAverageLevelsWonPerDay30", 0, progress => progress.LevelsWonPerDay30.GetAverage());
        Register("GetAveragePowerUpUsedPerDay14", 0, progress => progress.PowerUpUsedPerDay14.GetAverage());

        static void Register(string name, object otherwise, Func<GameProgressManager, object> answer) => ProtoExpression.RegisterFunction(
            name, null, (_, arguments) =>
            {
                ProtoExpression.CheckArgCount(name, arguments);
                return Instance.OrNull() is { } progress ? answer(progress) : otherwise;
            });
    }
}

using System.Globalization;

/// <summary>Knows how far the levels of this version reach, and whether the player has reached their end.</summary>
public class EndContentManager : Component, IUserBlobCallbacks2
{
    private const string BaseSetting = "base_hardlock";
    private const string OverrideSetting = "hardlock_last_level";

    private static EndContentManager? _instance;

    private EOCState _outOfContent;
    private int _lastLevelIndex;
    private int _lastRegionIndex;
    private LastLevel? _LastLevel;
    private int _maxLevelPossible = 1;

    public static EndContentManager? Instance => _instance.OrNull();

    public static EndContentManager? GetInstance => Instance;

    /// <summary>The number of the last level that can be played; 1 as long as there are no settings.</summary>
    public int MaxLevelPossible
    {
        get
        {
            if (_LastLevel == null && Setting(BaseSetting) != "") SetLastLevelBase(false); // a save that comes in may ask before anybody else has
            return _maxLevelPossible;
        }
    }

    public bool IsLastLevelDataInitialized => _LastLevel?.LevelDef != null;

    public bool IsOutOfContent => _outOfContent != EOCState.EOCNone;

    public static void EOCSplunkLog(string message) => JXDebugLog.SplunkLog(message, JXDebugLog.ErrorType.EndContentManager);

    /// <summary>The last level that has ever been the last for this player; likewise the region.</summary>
    public int GetLastLevelIndex() => _lastLevelIndex;

    public int GetLastRegionIndex() => _lastRegionIndex;

    public int GetOutOfContent() => (int)_outOfContent;

    public bool TestOutOfContentState(int state) => (int)_outOfContent == state;

    public void SetOutOfContent(int value)
    {
        _outOfContent = (EOCState)value;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public ProtoArcadeLevel? GetLastLevelData(bool forceReset)
    {
        if (forceReset || !IsLastLevelDataInitialized) SetLastLevel();
        return _LastLevel?.LevelDef;
    }

    public bool IsPastLastLevel(int levelNumber)
    {
        GetLastLevelData(false);
        return _LastLevel is { } last && StringUtil.ParseInt(last.levelName, 0) < levelNumber;
    }

    /// <summary>Reads from the settings how far the levels reach, once in a run.</summary>
    public void SetLastLevelBase(bool resetLastLevel)
    {
        if (!resetLastLevel && _LastLevel != null) return;
        var version = JXPlugin.GetBundleVersion();
        string[] fields = Setting(BaseSetting).Split('|');
        if ((fields.Length != 2 || !TryNumber(fields[0], out _)) && JXProtoDatabase.GetSetting(BaseSetting)?.UsualValue is { } usual) fields = usual.Split('|');
        if (fields.Length != 2)
        {
            EOCSplunkLog($"SetLastLevelBase base hardlock is bad or missing for version [{version}]");
            fields = ["1", ""];
        }

        var isNumber = TryNumber(fields[0], out var number);
        _maxLevelPossible = number;
        if (!isNumber) EOCSplunkLog($"SetLastLevelBase baseLockItems _maxLevelPossible didnt parse [{fields[0]}]");
        var other = Setting(OverrideSetting);
        if (other.Split('|') is [var level, var kind])
        {
            if (TryNumber(level, out number))
            {
                _maxLevelPossible = number;
                _LastLevel = new LastLevel(level, KindOf(kind), null);
                return;
            }

            EOCSplunkLog($"SetLastLevelBase varioVersion lockItems[{other}] _maxLevelPossible didnt parse");
        }

        JXCrashReportingManager.LeaveBreadcrumb($"EndContentManager SetLastLevelBase set to base [{version}]");
        _LastLevel = new LastLevel(fields[0], KindOf(fields[1]), null);
    }

    /// <summary>Finds the level that the settings name, or else the last one there is.</summary>
    public void SetLastLevel()
    {
        SetLastLevelBase(false);
        var wanted = _LastLevel!;
        ProtoArcadeLevel? last = null;
        foreach (var region in DevLoadingManager.getRegions() ?? [])
        {
            if (region is not { omitFromProgression: false, levels: { } levels }) continue;
            foreach (var level in levels)
            {
                if (level == null) continue;
                last = level;
                if (level.name != wanted.levelName || wanted.lockState == EOCState.EOCNone) continue;
                _LastLevel = new LastLevel(level.name!, wanted.lockState, level);
                SetLastLevelIndex(level);
                return;
            }
        }

        _LastLevel = new LastLevel(last?.name ?? "0", EOCState.EOCNone, last);
        if (last != null) SetLastLevelIndex(last);
    }

    public void SetLastLevelIndex(ProtoArcadeLevel level)
    {
        if (!TryNumber(level.name, out var number)) return;
        var region = level.Region == null ? 0 : DevLoadingManager.GetRegionIndex(level.Region, true);
        if (region <= _lastRegionIndex && number <= _lastLevelIndex) return;
        _lastRegionIndex = Math.Max(region, _lastRegionIndex);
        _lastLevelIndex = Math.Max(number, _lastLevelIndex);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public void Reset()
    {
        _outOfContent = EOCState.EOCNone;
        _lastLevelIndex = _lastRegionIndex = 0;
        _LastLevel = null;
    }

    /// <summary>When there are new levels for a player who had come to the end of the old ones, the next one opens.</summary>
    public void CheckAndUpdateContentStatus()
    {
        var progress = GameProgressManager.Instance;
        if (GetLastLevelData(false) is not { } last || !TryNumber(last.name, out var lastNumber))
        {
            GameNotifications.RaiseMainMenuRefresh("LastLevel Failure");
            return;
        }

        if (!progress.Exists() || progress.GetLastUnlockedLevel() is not { } unlocked || !TryNumber(unlocked.name, out var unlockedNumber))
        {
            GameNotifications.RaiseMainMenuRefresh("LastUnlocked Failure");
            return;
        }

        if (unlockedNumber < lastNumber)
        {
            SetLastLevelIndex(last);
            var isWon = progress.GetLevelStars(unlocked.name) > 0;
            var next = isWon ? progress.GetNextLevel(unlocked, out _) : null;
            if (IsOutOfContent && (!isWon || next?.name != null)) SetOutOfContent((int)EOCState.EOCNone);
            if (next?.name != null) progress.UnlockLevel(next.name, false, true);
        }

        GameNotifications.RaiseMainMenuRefresh("CheckAndUpdateContentStatus");
    }

    /// <summary>After a win: true when that was the very last level.</summary>
    public bool CheckAndSetEndContent(ProtoArcadeLevel level, int score)
    {
        if (_LastLevel is not { LevelDef: { } last } || level != last || score <= 0 || IsOutOfContent) return false;
        SetOutOfContent((int)_LastLevel.lockState);
        SetLastLevelIndex(level);
        return true;
    }

    public bool hasCompletedLastLevel() => HasWonUpTo(progress => progress.GetLastLevelBeforeOutOfContent());

    public bool HasCompletedMaxLevelPossible() => HasWonUpTo(_ => MaxLevelPossible);

    public bool isLastLevelHardLocked() =>
        GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel() is { } unlocked
            && _LastLevel is { lockState: not EOCState.EOCNone } last
            && last.LevelDef == unlocked;

    public bool CheckForceDownload() => false;

    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { "outOfContent", (int)_outOfContent },
        { "lastLevelIndex", _lastLevelIndex },
        { "lastRegionIndex", _lastRegionIndex },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        _outOfContent = (EOCState)OrvaneUtil.GetOrDefault(data, "outOfContent", 0);
        _lastLevelIndex = OrvaneUtil.GetOrDefault(data, "lastLevelIndex", 0);
        _lastRegionIndex = OrvaneUtil.GetOrDefault(data, "lastRegionIndex", 0);
    }

    protected override void OnCreated()
    {
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
        _instance = this;
        JXEngineNotifications.GameDidLoad += CheckAndUpdateContentStatus;
    }

    protected override void OnDestroyed() => JXEngineNotifications.GameDidLoad -= CheckAndUpdateContentStatus;

    private static string Setting(string name) => (string?)JXProtoDatabase.GetSetting(name) ?? "";

    private static bool TryNumber(string? text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    private static EOCState KindOf(string text) =>
        text == "" ? EOCState.EOCNone : text.Equals("chapter", StringComparison.OrdinalIgnoreCase) ? EOCState.EOCChapter : EOCState.EOCRegion;

    private static bool HasWonUpTo(Func<GameProgressManager, int> last) =>
        GameProgressManager.Instance.OrNull() is { } progress && progress.GetLastUnlockedLevel() is { } unlocked
        && unlocked.levelNum >= last(progress) && progress.GetLevelStars(unlocked.name) > 0;

    private sealed record LastLevel(string levelName, EOCState lockState, ProtoArcadeLevel? LevelDef);
}

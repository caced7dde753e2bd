using System.Globalization;

/// <summary>One event at its time: when it runs, who may join it, and its records.</summary>
/// <param name="time">When the calendar has it run. Without it the record's own start and duration hold.</param>
/// <param name="settings">Those of its kind, for whatever the record names none for.</param>
public class BaseEvent_InstanceData(ProtoEventInstance record, string id, EventCalendar.Entry? time = null, EventSettingIds? settings = null)
{
    /// <summary>Ten years.</summary>
    private const long Permanent = 315_569_520;

    private static readonly string[] _none = ["", "none", "na", "empty"];

    /// <summary>With the number of its round.</summary>
    public string Id { get; } = id;

    public EScheduleState state => record.state;
    public ProtoEventInstance Record => record;

    public string ActivateSettingId => record.activateSettingId != "" ? record.activateSettingId : settings?.ActivateSettingId ?? "";
    public string OverrideStartTimeSettingId =>
        record.overrideStartTimeSettingId != "" ? record.overrideStartTimeSettingId : settings?.OverrideStartTimeSettingId ?? "";
    public string OverrideDurationSettingId =>
        record.overrideDurationSettingId != "" ? record.overrideDurationSettingId : settings?.OverrideDurationSettingId ?? "";
    public string OverrideLevelLockSettingId =>
        record.overrideLevelLockSettingId != "" ? record.overrideLevelLockSettingId : settings?.OverrideLevelLockSettingId ?? "";
    public bool IsFeaturePermanent => record.isPermanent;

    public BaseEvent_UIData? UIData => Load<BaseEvent_UIData>(record.uiDataId, record.overrideUiSettingId);
    public BaseEvent_ScoreData? ScoreData => Load<BaseEvent_ScoreData>(record.scoreDataId, record.overrideScoreSettingId);
    public BaseEvent_RewardData? RewardData => Load<BaseEvent_RewardData>(record.rewardDataId, record.overrideRewardSettingId);
    public BaseEvent_W2EData? W2EData => Load<BaseEvent_W2EData>(record.w2eDataId, record.overrideW2eSettingId);
    public BaseEvent_TrackingData? TrackingData => Load<BaseEvent_TrackingData>(record.trackingDataId, record.overrideTrackingSettingId);

    /// <summary>Unix seconds.</summary>
    public long StartTimestamp =>
        OverrideStartTime is > 0 and var other
            ? other
            : time?.Start
                ?? (record.startTimestamp == ""
                    ? 0
                    : Read(record.startTimestamp, "Invalid startTimestamp value for event. instance={0} startTimestamp={1} exception={2}") ?? 0);

    /// <summary>Seconds.</summary>
    public long Duration =>
        IsFeaturePermanent ? Permanent : Override(OverrideDurationSettingId) is >= 1 and var other ? other : time?.Duration ?? record.duration;

    public long EndTimestamp => StartTimestamp + Duration;
    public int SecondsLeft => (int)Math.Clamp(EndTimestamp - Now, int.MinValue, int.MaxValue);

    /// <summary>The level that must have been completed; below 1 there is none.</summary>
    public int LevelUnlock => (int)(Override(OverrideLevelLockSettingId) ?? record.levelUnlock);

    public bool InValidState => state == EScheduleState.Live;

    /// <summary>The level behind the one that must have been completed is open.</summary>
    public bool IsUnlockedByLevel => LevelUnlock < 1 || IsUnlocked(LevelUnlock + 1);

    /// <summary>The bundle of its content; empty when it came with the program.</summary>
    public string GetDlcScope => record.DLCScopeId;

    public bool DLCPresent => GetDlcScope == "" || JXAssetManager.IsBundleLoaded(GetDlcScope.ToLowerInvariant());

    private static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    private long OverrideStartTime =>
        OverrideStartTimeSettingId == ""
            || !InEventExperiment(false)
            || TextOf(OverrideStartTimeSettingId) is var text && _none.Contains(text.ToLowerInvariant())
        ? -1
        : Read(text, "BaseEvent_InstanceData override StartTime failed to parse! event={0}, value={1}, error={2}") ?? -1;

    /// <summary>The last second counts as inside.</summary>
    /// <param name="skipEventOver">Its end doesn't matter.</param>
    public bool InEventTimeWindow(bool skipEventOver, bool useLocalTime)
    {
        var now = useLocalTime ? JXTime.CurrentLocalTimeWithOffset : Now;
        return now >= StartTimestamp && (skipEventOver || now <= EndTimestamp);
    }

    /// <summary>The publisher has it switched on.</summary>
    /// <param name="exactMatchOnly">Only if he names this one.</param>
    public bool InEventExperiment(bool exactMatchOnly)
    {
        if (ActivateSettingId == "") return true;
        var value = TextOf(ActivateSettingId).ToLowerInvariant();
        return !exactMatchOnly && value is "any" or "all" || value == Id.ToLowerInvariant() || value == record.id.ToLowerInvariant();
    }

    public bool IsAvailableForAll(bool skipEventOver, bool useLocalTime) => InValidState && InEventTimeWindow(skipEventOver, useLocalTime);

    public bool IsAvailableForMe(bool skipEventOver, bool useLocalTime) => IsUnlockedByLevel && IsMeantForMe(skipEventOver, useLocalTime);

    /// <summary>The player may join as soon as he has come far enough.</summary>
    public bool IsMeantForMe(bool skipEventOver, bool useLocalTime) =>
        IsAvailableForAll(skipEventOver, useLocalTime) && InEventExperiment(false) && record.requirements.EvaluateOrDefault(true);

    /// <summary>It begins so soon, and the player is so near to its level, that its content should come.</summary>
    public bool ReadyForDLC(int timeBeforeStart, int levelsUntilUnlock)
    {
        if (!InValidState || EndTimestamp < Now || timeBeforeStart >= 1 && Now < StartTimestamp - timeBeforeStart) return false;
        var level = LevelUnlock - levelsUntilUnlock;
        return levelsUntilUnlock < 1 || level < 1 || !GameProgressManager.Instance.Exists() || IsUnlocked(level);
    }

    private static bool IsUnlocked(int level) => GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(level.ToString(CultureInfo.InvariantCulture)) == true;

    private static string TextOf(string setting) => JXProtoDatabase.GetSetting(setting);

    private static T? Load<T>(string id, string overrideSetting) where T : ProtoData =>
        (overrideSetting != "" && TextOf(overrideSetting) is var other && !_none.Contains(other.ToLowerInvariant())
            ? JXProtoDatabase.GetDataByTypeAndId<T>(other)
            : null)
        ?? JXProtoDatabase.GetDataByTypeAndId<T>(id);

    /// <summary>Null when nobody says anything else.</summary>
    private long? Override(string setting)
    {
        if (setting == "" || !InEventExperiment(false) || JXProtoDatabase.GetSetting(setting) is not { } found) return null;
        long value = found;
        return value < 0 ? null : value;
    }

    /// <summary>A time without a zone is UTC here: an event begins for everybody at once.</summary>
    private long? Read(string text, string problem)
    {
        try
        {
            return OrvaneUtil.ToUnixTime(
                DateTime.Parse(text.Replace("PST", "-08:00", StringComparison.Ordinal), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal));
        }
        catch (FormatException error)
        {
            JXDebugLog.SplunkLog(string.Format(CultureInfo.InvariantCulture, problem, Id, text, error.Message), "EventTime");
            return null;
        }
    }
}

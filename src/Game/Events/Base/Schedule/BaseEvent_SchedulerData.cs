/// <summary>The events of one kind. Wherever several fit, the first of the list is taken.</summary>
/// <param name="id">Which records belong to it.</param>
/// <param name="settings">Those of the kind.</param>
public class BaseEvent_SchedulerData(string id, IEnumerable<BaseEvent_InstanceData> events, EventSettingIds? settings = null)
{
    private const string TimeBefore = "streak_event_time_until_event_dlc_condition";
    private const string LevelsBefore = "streak_event_levels_until_event_dlc_condition";

    public string Id { get; } = id;

    /// <summary>The setting that switches the whole kind on; always on without one.</summary>
    public string masterVarioSetting { get; init; } = "";

    public List<BaseEvent_InstanceData> eventScheduleList { get; } = [.. events];

    public virtual bool InMasterExperiment => masterVarioSetting == "" || JXProtoDatabase.GetSetting(masterVarioSetting) > 0;

    /// <summary>Whatever is near has its content.</summary>
    public virtual bool DLCPresent => !Near.Any(static one => !one.DLCPresent);

    private IEnumerable<BaseEvent_InstanceData> Near =>
        eventScheduleList.Where(static one => one.ReadyForDLC(JXProtoDatabase.GetSetting(TimeBefore), JXProtoDatabase.GetSetting(LevelsBefore)));

    /// <summary>From the calendar and from records that bring their own time. Null before there is any data.</summary>
    public static BaseEvent_SchedulerData? Load(string id, EventSettingIds? settings = null)
    {
        if (JXProtoDatabase.GetDataByType<ProtoEventInstance>(true) is not { } records) return null;
        var known = EventCalendar.Entries.Where(entry => records.GetValueOrDefault(entry.EventName)?.schedule == id)
            .Select(entry => new BaseEvent_InstanceData(records[entry.EventName], entry.Id, entry, settings));
        return new(id,
            known.Concat(
                records.Values.Where(record => record.schedule == id && record.startTimestamp != "")
                    .Select(record => new BaseEvent_InstanceData(record, record.id, null, settings))),
            settings);
    }

    /// <summary>Also of an event that ended so long ago that no calendar knows it any more: what it still owes can then be paid.</summary>
    public BaseEvent_InstanceData? GetEventInstanceById(string? id)
    {
        if (string.IsNullOrEmpty(id)) return null;
        return eventScheduleList.Find(one => one.Id == id)
            ?? (JXProtoDatabase.GetDataByTypeAndId<ProtoEventInstance>(EventCalendar.NameOf(id)) is { } record && record.schedule == Id
                ? new(record, id, new(id, 1, 1), settings)
                : null);
    }

    public BaseEvent_InstanceData? GetAnyEventAvailableForAll() =>
        InMasterExperiment ? eventScheduleList.Find(static one => one.IsAvailableForAll(false, false) && one.SecondsLeft > 0) : null;

    /// <summary>One whose last second has struck isn't offered again.</summary>
    public BaseEvent_InstanceData? GetEventAvailableForMe(bool skipEventOver) =>
        InMasterExperiment ? eventScheduleList.Find(one => one.IsAvailableForMe(skipEventOver, false) && (skipEventOver || one.SecondsLeft > 0)) : null;

    /// <summary>The level at which a new player would be led to what is on now. Null when nothing is, or it is almost over.</summary>
    public int? LevelOfNext => InMasterExperiment
        && eventScheduleList.Find(static one => one.IsMeantForMe(false, false)) is { } next
        && EventsAtHome.HasTimeForNew(next.StartTimestamp, next.EndTimestamp) ? Math.Max(0, next.LevelUnlock) + 1 : null;

    public virtual void GetRequiredDlcScopes(ref HashSet<string>? scopes) =>
        (scopes ??= []).UnionWith(Near.Select(static one => one.GetDlcScope).Where(static scope => scope != ""));
}

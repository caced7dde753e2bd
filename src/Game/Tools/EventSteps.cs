/// <summary>
/// Steps of a script for live events. "events StreakEvent001 GatherEvent002" has these run from now on for two days, whatever the calendar says, and
/// no others; "events over" ends them, and with "join" the player takes part in all. "gain 40" adds to the counter of each in which the player takes
/// part; for Maneth's cake that is a layer, over the brook the first stone, for the season seeds, for the wheel tickets. "page BattlePass" opens the
/// page of that kind. "row 14" has the player got through so many rows of the five sweets, and with "pikko" behind it he sits in the next one.
/// </summary>
public static class EventSteps
{
    private const int Duration = 172_800;

    /// <summary>The publisher says his own again and again.</summary>
    private static string? _calendar;

    public static void Teach()
    {
        PlayScript.Teach("events StreakEvent001 GatherEvent002, over", static words => Begin(words[1..]));
        PlayScript.Teach("join", static _ =>
        {
            foreach (var kind in EventManager.Instance.OrNull()?.GetAllEventManagers() ?? []) kind.GetState()?.StartEventIfEligible();
            return true;
        });
        PlayScript.Teach("page BattlePass", static words =>
        {
            if (EventManager.Instance.OrNull()?.GetAllEventManagers().FirstOrDefault(kind => kind.EventTypeId == words[1] && kind.IsAtHome) is not { } kind)
                return false;
            kind.OpenFromHome();
            return true;
        });
        PlayScript.Teach("row 14 pikko", static words =>
        {
            if (EventManager.GetEventManagerStatic<TestYourLuckEventManager>().OrNull() is not { IsTutorialComplete: true } kind) return false;
            var luck = kind.EventContext;
            luck.DebugSetCurrentStreak(int.Parse(words[1], System.Globalization.CultureInfo.InvariantCulture));
            if (words.Length > 2)
                luck.Chance = () =>
                {
                    luck.Chance = Random.Shared.NextSingle;
                    return 1;
                };
            return true;
        });
        PlayScript.Teach("gain 40", static words =>
        {
            foreach (var kind in (EventManager.Instance.OrNull()?.GetAllEventManagers() ?? []).Where(static kind => kind.IsTutorialComplete))
            {
                if (kind.Context is CountingEventContext counter)
                    counter.AddW2EEventItemAmount(int.Parse(words[1], System.Globalization.CultureInfo.InvariantCulture));
                if (kind.Context is BattlePassContext season)
                    season.GrantMilestonePoints(int.Parse(words[1], System.Globalization.CultureInfo.InvariantCulture));
                if (kind.Context is StreakContext streak) streak.RestoreStreakOnWin();
                if (kind.Context is SpinTheWheelContext wheel) wheel.OnEnergyGumsAdded(int.Parse(words[1], System.Globalization.CultureInfo.InvariantCulture));
            }

            return true;
        });
    }

    public static bool Begin(params string[] events)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>(EventCalendar.Setting) == null) return false;
        if (_calendar == null) VarioManager.OnNewExperimentOverrides += Apply;
        var now = JXTime.CurrentServerTimeWithOffsetAndFallback;
        _calendar = string.Join(", ", events is ["over"]
            ? EventCalendar.Entries.Where(one => one.Start < now).Select(one => $"{one.Id} {one.Start} {Math.Min(one.Duration, now - one.Start)}")
            : events.Select(one => $"{one}_c999 {now - 1} {Duration}"));
        Apply();
        JXEngineNotifications.RaisePeriodicUpdate30Sec();
        return true;
    }

    /// <summary>From his next word on, the publisher's calendar holds again.</summary>
    public static void Forget()
    {
        VarioManager.OnNewExperimentOverrides -= Apply;
        _calendar = null;
    }

    private static void Apply()
    {
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>(EventCalendar.Setting)!.stringValue = _calendar;
        foreach (var kind in EventManager.Instance.OrNull()?.GetAllEventManagers() ?? []) kind.ReloadEventScheduler();
    }
}

/// <summary>
/// Steps of a script for live events. What "gain" adds is a layer for Maneth's cake, over the brook the first stone, for the season seeds, for the wheel
/// tickets.
/// </summary>
public static class EventSteps
{
    private const int Duration = 172_800;

    /// <summary>The publisher says his own again and again.</summary>
    private static string? _calendar;

    public static void Teach()
    {
        PlayScript.Teach("events StreakEvent001 GatherEvent002, over  # have these and no others run for two days; over: as the calendar says", static words =>
            Begin(words[1..]));
        PlayScript.Teach("join  # the player takes part in all that are on", static _ =>
        {
            foreach (var kind in EventManager.Instance.OrNull()?.GetAllEventManagers() ?? []) kind.GetState()?.StartEventIfEligible();
            return true;
        });
        PlayScript.Teach("page BattlePass  # opens the page of that kind of event", static words =>
        {
            if (EventManager.Instance.OrNull()?.GetAllEventManagers().FirstOrDefault(kind => kind.EventTypeId == words[1] && kind.IsAtHome) is not { } kind)
                return false;
            kind.OpenFromHome();
            return true;
        });
        PlayScript.Teach("row 14 pikko  # of the five sweets: he is through so many, and Pikko sits in the next one", static words =>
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
        PlayScript.Teach("gain 40  # adds to the counter of each event in which he takes part", static words =>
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

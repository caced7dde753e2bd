/// <summary>Its button at home.</summary>
public sealed partial class AdventureEventFeatureManager : IEventAtHome
{
    /// <summary>
    /// The reward phase counts too, but only inside the event's time window.
    /// </summary>
    bool IEventAtHome.IsAtHome => IsExperimentEnabled && PassedLevelLock && IsInsideEventTimeWindow && (InActiveState || InRewardState);

    string IEventAtHome.Icon => "event-walk";

    string IEventAtHome.TitleKey => "CYOA_001_Title";

    /// <summary>
    /// 0 stands for no start time.
    /// </summary>
    long IEventAtHome.StartTimestamp => StartTime ?? 0;

    long IEventAtHome.EndTimestamp => EndTime ?? 0;

    bool IEventAtHome.IsNew => SeenDialogINTRO == 0 && !SeenDialogFTUE;

    /// <summary>
    /// Not the opposite of IsNew: opening the hill without the intro sets DateStartedEvent, and
    /// then both are true.
    /// </summary>
    bool IEventAtHome.IsKnown => DateStartedEvent != null || SeenDialogINTRO != 0;

    bool IEventAtHome.HasGift => GetWaitingRewards().Count > 0;

    void IEventAtHome.OpenFromHome()
    {
        // Counted before opening, so presses that end offline count too.
        StatManager.TrackCount("ui_nav", "map", "CYA", "click", 1);
        OpenMainDialog(true);
    }
}

public class TrackingEventManager_WatchToEarn : TrackingEventManager
{
    public override string EventTypeId => "w2e_incentive_feature";
    protected override string ScheduleId => "TrackingEventInstanceScheduler_W2E";

    public override void CountView() => StatManager.TrackCount("ui_nav", "map", "w2e_incentive_hud", "view", 1);

    public override void OnPointsAdded()
    {
        StatManager.TrackCount("dialog", EventTypeId, "progress", EventContext.EventItemAmount);
        if (EventContext.Ready.LastOrDefault() is { } box)
            StatManager.TrackCount("dialog", EventTypeId, "progress", "milestone_reached", "", "", $"{EventContext.PositionOf(box)}", box.gatherAmountRequired);
        base.OnPointsAdded();
    }
}

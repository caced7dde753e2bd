public class TrackingEventManager_WatchToEarn : TrackingEventManager
{
    public override string EventTypeId => "w2e_incentive_feature";
    protected override string ScheduleId => "TrackingEventInstanceScheduler_W2E";
}

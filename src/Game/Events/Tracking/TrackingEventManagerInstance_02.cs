public class TrackingEventManagerInstance_02 : TrackingEventManager
{
    public override string EventTypeId => "TrackingEvent_Instance_02";
    protected override string ScheduleId => "TrackingEventInstanceScheduler_02";
}

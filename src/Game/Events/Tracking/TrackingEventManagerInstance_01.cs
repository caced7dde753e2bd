public class TrackingEventManagerInstance_01 : TrackingEventManager
{
    public override string EventTypeId => "TrackingEvent_Instance_01";
    protected override string ScheduleId => "TrackingEventInstanceScheduler_01";
}

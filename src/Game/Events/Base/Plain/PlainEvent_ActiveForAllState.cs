public class PlainEvent_ActiveForAllState : BaseEvent_ActiveForAllState<EventTrigger, EventTypeContext>;

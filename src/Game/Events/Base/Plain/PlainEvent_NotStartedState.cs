public class PlainEvent_NotStartedState : BaseEvent_NotStartedState<EventTrigger, EventTypeContext>;

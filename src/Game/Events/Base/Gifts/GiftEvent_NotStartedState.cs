public class GiftEvent_NotStartedState : BaseEvent_NotStartedState<EventTrigger, GiftEventContext>;

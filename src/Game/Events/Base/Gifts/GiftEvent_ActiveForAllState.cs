public class GiftEvent_ActiveForAllState : BaseEvent_ActiveForAllState<EventTrigger, GiftEventContext>;

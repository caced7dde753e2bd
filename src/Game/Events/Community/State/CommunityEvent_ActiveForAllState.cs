namespace MarzelMatch.Events.Community.State;

public sealed class CommunityEvent_ActiveForAllState : BaseEvent_ActiveForAllState<CommunityEventManager.Trigger, CommunityEventContext>;

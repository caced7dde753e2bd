namespace MarzelMatch.Events.Community.State;

public sealed class CommunityEvent_NotStartedState : BaseEvent_NotStartedState<CommunityEventManager.Trigger, CommunityEventContext>;

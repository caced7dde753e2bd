/// <summary>
/// Ties the shared base state to this event's trigger and context types and adds nothing to it.
/// </summary>
public sealed class RorevUver_ActiveForAllState : BaseEvent_ActiveForAllState<RorevUverEventManager.Trigger, RorevUverContext>;

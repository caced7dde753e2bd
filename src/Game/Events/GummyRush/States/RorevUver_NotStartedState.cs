/// <summary>
/// Adds nothing to the generic not-started state but its type arguments.
/// </summary>
public sealed class RorevUver_NotStartedState : BaseEvent_NotStartedState<RorevUverEventManager.Trigger, RorevUverContext>;

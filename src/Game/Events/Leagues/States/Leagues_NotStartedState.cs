namespace MarzelMatch.Leagues.State;

/// <summary>No league runs.</summary>
public sealed class Leagues_NotStartedState : BaseEvent_NotStartedState<LeaguesEventFeatureManager.Trigger, LeaguesEventContext>;

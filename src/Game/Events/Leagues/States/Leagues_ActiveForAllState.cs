namespace MarzelMatch.Leagues.State;

/// <summary>The player's level doesn't reach yet.</summary>
public sealed class Leagues_ActiveForAllState : BaseEvent_ActiveForAllState<LeaguesEventFeatureManager.Trigger, LeaguesEventContext>;

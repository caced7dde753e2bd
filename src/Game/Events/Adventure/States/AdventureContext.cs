using Orvane.Core.Util;

/// <summary>What the states of the adventure work with.</summary>
public sealed record AdventureContext(AdventureEventFeatureManager FeatureManager)
{
    public SolidMachine<StateTrigger> StateMachine { get; init; } = null!;
}

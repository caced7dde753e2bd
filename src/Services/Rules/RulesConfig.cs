namespace RulesSystem;

/// <summary>Sets of rules in the order in which they apply: a later one wins.</summary>
public sealed record RulesConfig(RulesAndOverrides[] RulesAndOverridesArray);

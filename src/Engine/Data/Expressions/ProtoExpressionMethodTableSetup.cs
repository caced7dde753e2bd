/// <summary>
/// The method registers functions for the expressions of the game's data. The game calls it when its owner is created; the content builder
/// calls all of them, to know which functions there are.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ProtoExpressionMethodTableSetup : Attribute;

/// <summary>The method registers functions for the expressions of the game's data.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ProtoExpressionMethodTableSetup : Attribute;

namespace CoreRack;

/// <summary>The opponent moves.</summary>
public sealed class RackInputTheirTurnState : RackInputState;

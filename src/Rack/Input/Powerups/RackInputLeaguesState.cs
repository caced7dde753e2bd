namespace CoreRack;

/// <summary>The board waits; whoever set the mode ends it.</summary>
public sealed class RackInputLeaguesState : RackInputState;

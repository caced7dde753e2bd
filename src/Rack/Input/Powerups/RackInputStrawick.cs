namespace CoreRack;

/// <summary>Throws fruit onto the board, of the colour that is wanted most.</summary>
public sealed class RackInputStrawick : RackInputFriendState
{
    protected override Friend[] Friends { get; } = [Strawick];
}

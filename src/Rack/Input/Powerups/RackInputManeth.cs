namespace CoreRack;

/// <summary>Clears what lies in the way.</summary>
public sealed class RackInputManeth : RackInputFriendState
{
    protected override Friend[] Friends { get; } = [Maneth];
}

namespace CoreRack;

/// <summary>All three come.</summary>
public sealed class RackInputTeam : RackInputFriendState
{
    protected override Friend[] Friends { get; } = [Strawick, Ferrick, Maneth];
}

/*
 * Runs the shared visit of friends with Ferrick alone.
 */
namespace CoreRack;

/// <summary>Gives fruit splitters.</summary>
public sealed class RackInputFerrick : RackInputFriendState
{
    protected override Friend[] Friends { get; } = [Ferrick];
}

/*
 * Adds a type without members of its own; AwaitedSpecial supplies its behaviour.
 */
namespace CoreRack;

public class RackActionRockBuster : AwaitedSpecial;

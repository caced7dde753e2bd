/*
 * Adds no members; it serves as a type to derive from or test for.
 */
namespace CoreRack;

public abstract class RackActionPlayDrag : RackAction;

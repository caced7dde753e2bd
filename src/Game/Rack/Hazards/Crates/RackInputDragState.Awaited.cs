/*
 * Adds nothing to RackInputState, so it behaves just as that does.
 */
namespace CoreRack;

public class RackInputDragState : RackInputState;

/*
 * Common base of the medallion drops, adding no members itself.
 */
namespace CoreRack;

public abstract class RackActionDrop : RackAction;

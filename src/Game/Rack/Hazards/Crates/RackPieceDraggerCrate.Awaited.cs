/*
 * Tells crates from other draggers by type alone, adding no members.
 */
namespace CoreRack;

public abstract class RackPieceDraggerCrate : RackPieceDragger;

/*
 * Common base by which draggers and rainbows can be recognised together.
 */
namespace CoreRack;

public abstract class RackPieceWildcard : RackPiece;

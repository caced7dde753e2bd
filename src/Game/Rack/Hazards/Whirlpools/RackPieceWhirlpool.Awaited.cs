namespace CoreRack;

public abstract class RackPieceWhirlpool : RackPiece;

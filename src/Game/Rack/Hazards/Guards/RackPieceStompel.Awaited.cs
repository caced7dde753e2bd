namespace CoreRack;

public abstract class RackPieceStompel : RackPiece;

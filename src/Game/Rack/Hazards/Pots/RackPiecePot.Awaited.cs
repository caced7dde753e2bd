namespace CoreRack;

public abstract class RackPiecePot : RackPiece;

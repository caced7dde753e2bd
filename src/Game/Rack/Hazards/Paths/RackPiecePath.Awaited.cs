namespace CoreRack;

public abstract class RackPiecePath : RackPiece;

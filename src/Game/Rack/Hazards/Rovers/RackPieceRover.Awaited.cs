namespace CoreRack;

public abstract class RackPieceRover : RackPiece;

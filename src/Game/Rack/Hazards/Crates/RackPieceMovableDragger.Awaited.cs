namespace CoreRack;

public abstract class RackPieceMovableDragger : RackPieceDragger;

namespace CoreRack;

public abstract class RackPieceTicket : RackPieceComposite;

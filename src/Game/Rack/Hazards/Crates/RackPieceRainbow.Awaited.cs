namespace CoreRack;

public abstract class RackPieceRainbow : RackPieceWildcard;

namespace CoreRack;

public abstract class RackPieceTwister : RackPieceDynamicColor;

namespace CoreRack;

public class RackInputStrawick : RackInputState;

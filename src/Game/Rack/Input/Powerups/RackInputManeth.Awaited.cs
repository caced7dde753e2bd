namespace CoreRack;

public class RackInputManeth : RackInputState;

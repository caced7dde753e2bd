namespace CoreRack;

public class RackInputFerrick : RackInputState;

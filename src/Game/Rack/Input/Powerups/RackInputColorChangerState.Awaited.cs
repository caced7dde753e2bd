namespace CoreRack;

public class RackInputColorChangerState : RackInputState;

namespace CoreRack;

public class RackInputTeam : RackInputState;

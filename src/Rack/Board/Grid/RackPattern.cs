namespace CoreRack;

public class RackPattern;

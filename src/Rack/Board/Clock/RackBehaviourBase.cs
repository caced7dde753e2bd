namespace CoreRack;

public abstract class RackBehaviourBase : Component;

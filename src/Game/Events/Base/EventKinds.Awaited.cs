// The kinds of live events that are still to come. As long as a class is abstract, its kind is absent; it goes when its event comes.
public abstract class SpinTheWheelEventManager : EventTypeManager;

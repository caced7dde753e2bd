/// <summary>The last one asked: what nobody else took was not meant.</summary>
public sealed class InvalidTargetFlow : IGestureListener
{
    private static InvalidTargetFlow? _instance;

    private InvalidTargetFlow() { }

    public static InvalidTargetFlow Instance => _instance ??= new InvalidTargetFlow();

    public bool HandleGesture(JXGestureEvent gesture) => true;
}

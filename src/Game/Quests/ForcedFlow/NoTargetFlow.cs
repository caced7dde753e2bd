/// <summary>When nothing may be touched, nobody else is asked.</summary>
public sealed class NoTargetFlow : IGestureListener
{
    private static NoTargetFlow? _instance;

    private NoTargetFlow() { }

    public static NoTargetFlow Instance => _instance ??= new NoTargetFlow();

    public bool HandleGesture(JXGestureEvent gesture) => ForcedQuestFlowState.elemType == ForcedQuestFlowState.TargetElementType.None;
}

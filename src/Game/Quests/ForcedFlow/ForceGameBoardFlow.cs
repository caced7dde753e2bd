/// <summary>A thing of the world is touched as ever, when it is the one that was meant.</summary>
public sealed class ForceGameBoardFlow : IGestureListener
{
    private static ForceGameBoardFlow? _instance;

    private ForceGameBoardFlow() { }

    public static ForceGameBoardFlow Instance => _instance ??= new ForceGameBoardFlow();

    public bool HandleGesture(JXGestureEvent gesture)
    {
        if (ForcedQuestFlowState.elemType != ForcedQuestFlowState.TargetElementType.Any || ArePhaseAndGestureInvalid(gesture)) return false;
        if (ForcedQuestFlowState.gestureDurationValid(gesture)) ForcedQuestFlowState.Instance.OrNull()?.ActionSatisfied();
        return true;
    }

    private static bool ArePhaseAndGestureInvalid(JXGestureEvent gesture) =>
        (ForcedQuestFlowState.phase != GesturePhase.None && gesture.Phase != ForcedQuestFlowState.phase) || !ForcedQuestFlowState.gestureMatch(gesture);
}

/// <summary>A thing of the world is touched as ever, when it is the one that was meant.</summary>
public sealed class ForceGameBoardFlow : IGestureListener
{
    private static ForceGameBoardFlow? _instance;

    private ForceGameBoardFlow() { }

    public static ForceGameBoardFlow Instance => _instance ??= new ForceGameBoardFlow();

    public bool HandleGesture(JXGestureEvent gesture)
    {
        var isThing = ForcedQuestFlowState.elemType == ForcedQuestFlowState.TargetElementType.GameObj;
        if (!isThing && ForcedQuestFlowState.elemType != ForcedQuestFlowState.TargetElementType.Any || ArePhaseAndGestureInvalid(gesture)) return false;
        if (isThing)
        {
            var thing = GameActionUtils.FindObjectByName(ForcedQuestFlowState.validElement);
            if (!thing.Exists() || RoomGestureHandler.Instance.OrNull() is not { } room || !room.GestureHitsObject(gesture, thing)) return true;
            room.HandleGestureOnObject(gesture, thing);
        }

        if (ForcedQuestFlowState.gestureDurationValid(gesture)) ForcedQuestFlowState.Instance.OrNull()?.ActionSatisfied();
        else if (gesture is JXHoldEvent hold) ForcedQuestFlowState.Instance.OrNull()?.WaitFor(hold);
        return true;
    }

    private static bool ArePhaseAndGestureInvalid(JXGestureEvent gesture) =>
        (ForcedQuestFlowState.phase != GesturePhase.None && gesture.Phase != ForcedQuestFlowState.phase) || !ForcedQuestFlowState.gestureMatch(gesture);
}

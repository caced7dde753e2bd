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
            if (!thing.Exists() || !Touch(gesture, thing)) return true;
        }

        if (ForcedQuestFlowState.gestureDurationValid(gesture)) ForcedQuestFlowState.Instance.OrNull()?.ActionSatisfied();
        else if (gesture is JXHoldEvent hold) ForcedQuestFlowState.Instance.OrNull()?.WaitFor(hold);
        return true;
    }

    /// <summary>It stands in a room or on the map. False when something else was meant.</summary>
    private static bool Touch(JXGestureEvent gesture, SceneObject thing)
    {
        if (RoomGestureHandler.Instance.OrNull() is { } room && room.GestureHitsObject(gesture, thing))
        {
            room.HandleGestureOnObject(gesture, thing);
            return true;
        }

        if (MapCameraManager.Instance.OrNull() is not { } map || !map.GestureHitsObject(gesture, thing)) return false;
        thing.Get<MapTouchDelegate>()?.OnTouch(gesture, thing);
        return true;
    }

    private static bool ArePhaseAndGestureInvalid(JXGestureEvent gesture) =>
        (ForcedQuestFlowState.phase != GesturePhase.None && gesture.Phase != ForcedQuestFlowState.phase) || !ForcedQuestFlowState.gestureMatch(gesture);
}

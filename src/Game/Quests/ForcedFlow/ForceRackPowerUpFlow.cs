/// <summary>The board is touched as ever, until a power has been used.</summary>
public sealed class ForceRackPowerUpFlow : IGestureListener
{
    private static ForceRackPowerUpFlow? _instance;

    private ForceRackPowerUpFlow() { }

    public static ForceRackPowerUpFlow Instance => _instance ??= new ForceRackPowerUpFlow();

    public bool HandleGesture(JXGestureEvent gesture)
    {
        if (ForcedQuestFlowState.elemType != ForcedQuestFlowState.TargetElementType.RackPowerUp || GameSession.RackView.OrNull() is not { } view) return false;
        if (gesture is JXFingerDownEvent or JXFingerUpEvent) view.UpdateInput(gesture is JXFingerDownEvent, gesture.Position);
        return true;
    }
}

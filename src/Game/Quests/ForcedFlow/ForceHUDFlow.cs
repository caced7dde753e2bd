/// <summary>While the first steps point at something on the HUD, nothing behind the HUD hears a touch.</summary>
public sealed class ForceHUDFlow : IGestureListener
{
    private static ForceHUDFlow? _instance;

    private ForceHUDFlow() { }

    public static ForceHUDFlow Instance => _instance ??= new ForceHUDFlow();

    public bool HandleGesture(JXGestureEvent gesture) =>
        ForcedQuestFlowState.elemType == ForcedQuestFlowState.TargetElementType.HUDElem && JXUIManager.Instance.OrNull()?.CurrentHud.Exists() == true;
}

/// <summary>One of the parts of the board on the workshop's wall. When the last one hangs, a tap on any of them opens it.</summary>
public sealed class OrderBoardMachineSocketObject : SocketObject
{
    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (!OrderBoardProgressManager.IsBoardBuilt) return base.OnTouch(gesture, thing);
        if (gesture is JXFingerHoverEvent hover) return LightUp(hover);
        if (gesture is not JXTapEvent || !GlobalHelper.CanShowDialog(false, strictlyOnline: false)) return false;
        OrderBoardProgressManager.Instance.OrNull()?.ShowEventMainDialog("machine_click");
        return true;
    }
}

/// <summary>What can be touched in a room hears when the mouse comes to it, and when it leaves.</summary>
public sealed class MouseInRoom : Component
{
    private SceneObject? _thing;

    protected override void OnFrame()
    {
        var mouse = Input.Mouse;
        if (mouse.Delta == Vector2.Zero && !mouse.IsDown) return;
        var next = mouse.IsDown ? null : Find(mouse);
        if (next == _thing) return;
        Tell(HoverStage.Exit, _thing);
        Tell(HoverStage.Enter, _thing = next);
    }

    /// <summary>The first that takes it. Nothing below a sheet or a button does.</summary>
    private SceneObject? Find(Finger mouse)
    {
        SceneObject? found = null;
        if (RoomGestureHandler.Instance.OrNull() is { GesturesBlocked: false } && JXGlobals.GetManager<JXGameStateManager>() is { CurrentState: RoomState }
            && JXGlobals.GetManager<JXTouchManager>()?.ShouldCallback(mouse.Position) == true)
            RoomCameraManager.Instance.OrNull()?.Raycast(mouse.Position, thing => Tell(HoverStage.None, thing) && (found = thing).Exists());
        return found;
    }

    private static bool Tell(HoverStage stage, SceneObject? thing) =>
        thing.Exists()
            && RoomGestureHandler.Instance.OrNull()?.HandleGestureOnObject(
                new JXFingerHoverEvent(new(Input.Mouse, Input.Mouse.Position, stage, 0)), thing) == true;
}

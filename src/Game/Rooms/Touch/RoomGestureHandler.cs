using System.Collections;

/// <summary>
/// Gives a gesture to what lies under the finger, from the object up to its ancestors, and to the room's camera if nobody wants it.
/// </summary>
public sealed class RoomGestureHandler : Component, IGestureListener
{
    private const float RestSeconds = .6f;

    private static RoomGestureHandler? _instance;

    private int gesturesBlocked;

    public static RoomGestureHandler? Instance => _instance.OrNull();

    public bool GesturesBlocked => gesturesBlocked > 0;

    /// <summary>Until it is disposed, the room doesn't hear the player.</summary>
    public static IDisposable GetGesturesBlockedHandle()
    {
        if (Instance.OrNull() is not { } handler) return new JXDisposableRefCounter(static () => { }, static () => { });
        return new JXDisposableRefCounter(() => handler.gesturesBlocked++, () => handler.gesturesBlocked--);
    }

    /// <summary>Whoever taps through a talk taps once too often: that tap isn't meant for the room.</summary>
    public void RestAfterTalk() => StartRoutine(Rest());

    public bool HandleGesture(JXGestureEvent gesture)
    {
        if (GesturesBlocked || Journeys.IsUnderWay) return false; // a second click on what leads away opens nothing that would come along
        if (IsForThings(gesture)
            && RoomCameraManager.Instance.OrNull() is { } view
            && (view.Raycast(gesture.Position, thing => HandleGestureOnObject(gesture, thing))
                || gesture is JXTapEvent && view.Raycast(gesture.Position, static thing => thing.GetAbove<SocketObject>()?.SayWhatOpensIt() == true)))
            return true;
        JXRtsCameraController.Instance.OrNull()?.HandleGesture(gesture);
        return false;
    }

    public bool HandleGestureOnObject(JXGestureEvent gesture, SceneObject? thing)
    {
        for (var level = thing.OrNull(); level.Exists(); level = level.Parent)
            foreach (var one in level.All<RoomTouchDelegate>())
                if (one.Exists() && one.OnTouch(gesture, thing!)) return true;
        return false;
    }

    public bool GestureHitsObject(JXGestureEvent gesture, SceneObject thing) =>
        IsForThings(gesture)
            && gesture.Phase != GesturePhase.End
            && RoomCameraManager.Instance.OrNull() is { } view
            && view.RaycastHitsObject(gesture.Position, thing);

    protected override void OnCreated() => _instance = this;

    protected override void OnFirstRun()
    {
        if (JXRtsCameraController.Instance.OrNull()?.Get<Camera>() is { } camera)
            RoomCameraManager.Instance.OrNull()?.PushCamera(camera, RoomCameraManager.Priority.Default, 0, 0);
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
        JXGameStateManager.Instance.OrNull()?.GetStateFromStack<RoomState>()?.RemoveRoomStateGestureListener(this);
    }

    private static IEnumerator Rest()
    {
        using var blocked = GetGesturesBlockedHandle();
        yield return Wait.Seconds(RestSeconds);
    }

    private static bool IsForThings(JXGestureEvent gesture) => gesture is JXTapEvent or JXHoldEvent or JXFingerGestureEvent or JXDragEvent;
}

/// <summary>
/// Looks at a region, and comes and goes with its scene. It knows how far there is something to see, who keeps the player from moving it, and what he can
/// touch there.
/// </summary>
public partial class MapCameraManager : Component
{
    /// <summary>Why the map doesn't answer. Each reason is set and cleared by itself.</summary>
    [Flags]
    public enum InputDisableType
    {
        Dialog = 1,
        TabbedHud = 2,
        DelayedProgress = 4,
        PurchaseFlow = 8,
        PartyPlay = 16,
        BlockerButton = 32,
    }

    private const float Reach = 100;

    public Camera? MapCamera;

    private static MapCameraManager? _instance;

    private InputDisableType _inputDisabled;

    public static MapCameraManager? Instance => _instance.OrNull();

    public static bool IsInstantiated => _instance.Exists();

    /// <summary>The camera, while the scene belongs to the player.</summary>
    public Camera? MainCamera { get; private set; }

    public List<MapInteractableObject> MapInteractableObjects { get; } = [];

    public bool CanFollow { get; private set; }

    public bool IsInputDisabled => _inputDisabled != 0;

    public static bool IsLandscape => Screen.Aspect > 1;

    public static MapCameraManager? GetInstance() => Instance;

    public void ResetFollow(bool canFollow) => CanFollow = canFollow;

    public void DisableInput(bool disable, InputDisableType reason) => _inputDisabled = disable ? _inputDisabled | reason : _inputDisabled & ~reason;

    public void DialogDisableInput(bool disable) => DisableInput(disable, InputDisableType.Dialog);

    public void RegisterInteractableObjects(MapInteractableObject thing) => MapInteractableObjects.Add(thing);

    /// <summary>Only what points at something can hit it: no drags, no pinches, and no end of anything.</summary>
    public bool GestureHitsObject(JXGestureEvent gesture, SceneObject thing) =>
        gesture.Phase != GesturePhase.End && gesture is JXTapEvent or JXHoldEvent or JXFingerUpEvent or JXFingerDownEvent or JXFingerHoverEvent
        && MapCamera.Exists() && thing.Get<HitArea>() is { } area && area.Meets(MapCamera.ScreenRay(gesture.Position), out var distance) && distance <= Reach;

    /// <summary>Whether a tap was meant for something that lives there. The nearest is asked first.</summary>
    public bool Touch(JXGestureEvent gesture)
    {
        for (var i = MapInteractableObjects.Count - 1; i >= 0; i--)
        {
            var thing = MapInteractableObjects[i];
            if (thing.Exists() && GestureHitsObject(gesture, thing.Object) && thing.Get<MapTouchDelegate>()?.OnTouch(gesture, thing.Object) == true)
                return true;
        }

        return false;
    }

    /// <summary>The player leaves, and nothing answers any more. If a door is still to close before the scene, it is seen until then.</summary>
    public void RemoveInteractableMapElements(bool isDoorToCome = true)
    {
        Forget();
        if (isDoorToCome) GameNotifications.LoadingTransitionClosed += OnDoorClosed;
        else RemoveScene();
    }

    protected override void OnCreated()
    {
        JXGlobals.SetOverrideStartTime("[Start] MapCameraManager");
        _instance = this;
        CanFollow = true;
        MainCamera = MapCamera;
        FindMovedObject();
        JXEngineNotifications.UIFrozen += DialogDisableInput;
        JXCrashReportingManager.LeaveBreadcrumb($"MapCameraManager is created, its camera is {(MapCamera.Exists() ? "active" : "null")}");
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) Forget();
        JXEngineNotifications.UIFrozen -= DialogDisableInput;
        GameNotifications.LoadingTransitionClosed -= OnDoorClosed;
    }

    private void Forget()
    {
        MainCamera = null;
        MapInteractableObjects.Clear();
        if (_instance == this) _instance = null;
    }

    private void OnDoorClosed(LoadingTransitionController.TransitionStage stage) => RemoveScene();

    private void RemoveScene()
    {
        var root = Object;
        while (root.Parent.OrNull() is { } parent) root = parent;
        if (root.Scene != "" && Scenes.IsLoaded(root.Scene)) Scenes.Unload(root.Scene);
        else root.Destroy();
    }
}

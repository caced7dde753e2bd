/// <summary>
/// The room is seen through one camera. Whoever wants a view of his own places a camera there, which only serves as a pose, and pushes it: the
/// room's camera goes to the best one on the stack, stays with it, and comes back when it is popped.
/// </summary>
public partial class RoomCameraManager : Component
{
    /// <summary>The higher one wins; among equals the one that came later.</summary>
    public enum Priority
    {
        Default = 0,
        GyroCamera = 1,
        OrderBoard = 2,
        SocketObject = 3,
        SocketObjectNewlyAffordable = 4,
        FactoryReveal = 5,
        KeystoneItems = 6,
        FTUE = 7,
    }

    private sealed class CameraRef(Camera camera, Priority priority, float restoreDurationSeconds)
    {
        public readonly Camera camera = camera;
        public readonly Priority priority = priority;
        public readonly float restoreDurationSeconds = restoreDurationSeconds;
        public int refCount;
    }

    /// <summary>From 0 to 1, as the share of the time goes from 0 to 1.</summary>
    public Curve curve = new((0, 0), (1, 1)) { Between = Ease.InOutSine };

    private static RoomCameraManager? _instance;

    private readonly List<CameraRef> cameras = [];
    private Camera? myCamera;
    private float durationSeconds;
    private float time;
    private Vector3 sourcePosition;
    private Quaternion sourceRotation;
    private float sourceFieldOfView;

    /// <summary>Each frame: the best camera, and how far the way to it is done.</summary>
    public event Action<Camera, float>? OnTween;

    public static RoomCameraManager? Instance => _instance.OrNull();

    /// <summary>The one through which the room is seen.</summary>
    public Camera? MyCamera => myCamera.OrNull();

    /// <summary>How much of the screen's foot a sheet covers, from 0 to 1: the view may leave the painting there.</summary>
    public float CoveredFoot { get; set; }

    private CameraRef? Best
    {
        get
        {
            CameraRef? best = null;
            foreach (var one in cameras)
                if (best == null || one.priority >= best.priority) best = one;
            return best;
        }
    }

    /// <summary>Pushed again, it keeps its priority and its place.</summary>
    public void PushCamera(Camera camera, Priority priority, float pushSeconds, float restoreSeconds)
    {
        camera.IsEnabled = false;
        var before = Best;
        var pushed = cameras.Find(one => one.camera == camera);
        if (pushed == null) cameras.Add(pushed = new(camera, priority, restoreSeconds));
        pushed.refCount++;
        if (before != pushed && Best == pushed) BeginTween(pushSeconds);
    }

    /// <summary>With the time that was named when it was pushed.</summary>
    public void PopCamera(Camera? camera, Action? complete = null)
    {
        if (cameras.Find(one => one.camera == camera) is { } pushed) PopCamera(camera, pushed.restoreDurationSeconds, complete);
    }

    /// <summary>Whoever pushed it more than once has to pop it as often; only the last time counts.</summary>
    public void PopCamera(Camera? camera, float seconds, Action? complete = null)
    {
        if (cameras.Find(one => one.camera == camera) is not { } pushed || --pushed.refCount > 0) return;
        if (Best == pushed) BeginTween(seconds);
        cameras.Remove(pushed);
        complete?.Invoke();
    }

    /// <summary>Pops until that one is the best.</summary>
    public void PopUntil(Camera? camera)
    {
        if (!camera.Exists()) return;
        while (Best is { } best && best.camera != camera) PopCamera(best.camera);
    }

    /// <summary>The seconds that it will take back from that camera; -1 if it isn't on the stack.</summary>
    public float FindCameraDurationSeconds(Camera? camera) => cameras.Find(one => one.camera == camera)?.restoreDurationSeconds ?? -1;

    protected override void OnCreated()
    {
        _instance = this;
        GameNotifications.OnRoomReady += HandleRoomLoaded;
        JXEngineNotifications.OnMaxCameraZoomOut += OnPinchedOut;
    }

    protected override void OnFirstRun() => AnimatorManager.Camera = myCamera = Object.GetBelow<Camera>();

    protected override void OnDestroyed()
    {
        GameNotifications.OnRoomReady -= HandleRoomLoaded;
        JXEngineNotifications.OnMaxCameraZoomOut -= OnPinchedOut;
        if (_instance == this) _instance = null;
    }

    protected override void OnLateFrame()
    {
        if (JXRtsCameraController.Instance.OrNull() is { MovementEnabled: false } || Best is not { } best) return;
        if (!best.camera.Exists())
        {
            cameras.Remove(best);
            return;
        }

        if (!myCamera.Exists()) return;
        time += StageClock.Delta;
        var share = durationSeconds > 0 ? curve.At(MathF.Min(time / durationSeconds, 1)) : 1;
        OnTween?.Invoke(best.camera, share);
        var (view, goal) = (myCamera.Object, best.camera.Object);
        view.Position = Vector3.Lerp(sourcePosition, goal.Position, share);
        view.Rotation = Quaternion.Slerp(sourceRotation, goal.Rotation, share);
        myCamera.FieldOfView = float.Lerp(sourceFieldOfView, best.camera.FieldOfView, share);
        RoomEdges.KeepInside(myCamera, CoveredFoot);
    }

    private void BeginTween(float seconds)
    {
        if (!myCamera.Exists()) return;
        (sourcePosition, sourceRotation, sourceFieldOfView) = (myCamera.Object.Position, myCamera.Object.Rotation, myCamera.FieldOfView);
        (durationSeconds, time) = (seconds, 0);
    }
}

/// <summary>
/// The camera that looks down on the rooms. It always looks at a point, the focus, from a distance between two limits; angle and lens follow the
/// distance. The player drags the focus and pinches the distance; features send it somewhere or let it follow something.
/// </summary>
public partial class JXRtsCameraController : Component, IGestureListener
{
    private const float LongestStep = .1f;
    private const float At = .0001f;

    // At the nearest and at the farthest distance
    public float cameraFOVatMinDist = 30;
    public float cameraFOVatMaxDist = 45;
    public float xRotationAtMinDist;
    public float xRotationAtMaxDist;

    /// <summary>The player can pinch a little further than that, and is pulled back.</summary>
    public float distanceBounceMinStop = .1f;
    public float distanceBounceMaxStop = .9f;
    public float distanceBounceVelocity = 3;

    public float cameraDeccelerationTime = .15f;
    public CameraBounds tabletBounds = new();
    public CameraBounds phoneBounds = new();

    /// <summary>Which way the ground faces that moves with the finger: upwards, or towards us where a painted wall is dragged.</summary>
    public Vector3 Ground = Vector3.UnitY;

    private Camera? _camera;
    private Vector3 focusPoint;
    private Vector3 targetFocusPoint;
    private Vector3 focusVelocity;
    private float focusTime;
    private Vector3 _dragVelocity;
    private Vector3 _dragAcceleration;
    private float smoothDistance = .05f;
    private float distanceRatio = 1;
    private float distanceTarget = 1;
    private float distanceVelocity;
    private bool tweeningFocus;
    private Action? focusCallback;

    public static JXRtsCameraController? Instance { get; private set; }

    /// <summary>Off, it stands still.</summary>
    public bool MovementEnabled { get; set; } = true;

    public CameraBounds bounds { get; set; } = new();

    /// <summary>The surface on which the focus has to lie.</summary>
    public HitMesh? collisionProxy { get; set; }

    public void SetBounds() => bounds = JXUIHelper.IsTablet ? tabletBounds : phoneBounds;

    public float GetPerspectiveDistance() => bounds.DistanceAt(distanceRatio);

    /// <summary>0 is the nearest, 1 the farthest.</summary>
    public float GetNormalizedDistance() => distanceRatio;

    public static float GetNonNormalizedDistance(float normalized) => Instance.OrNull()?.bounds.DistanceAt(Math.Clamp(normalized, 0, 1)) ?? 0;

    /// <summary>Is there with the next frame. A distance below 0 stays as it is.</summary>
    public void SetCameraFocus(Vector3 point, float targetDistance = -1)
    {
        FinishFocus();
        focusPoint = point;
        targetFocusPoint = focusPoint = ClampPosition(point);
        (tweeningFocus, _dragVelocity) = (false, default);
        if (targetDistance >= 0) distanceTarget = Math.Clamp(targetDistance, 0, 1);
    }

    /// <summary>Goes there gradually; the player has to wait. A distance of 0 stays as it is.</summary>
    public void FocusAtLocation(Vector3 point, float distance = 0, float speedMultiplier = 1, Action? callback = null, bool ignoreBounds = false)
    {
        FinishFocus();
        distanceTarget = distance > 0 ? bounds.ShareAt(distance) : Math.Clamp(distanceTarget, 0, 1);
        targetFocusPoint = ignoreBounds ? point : ClampPosition(point);
        (focusCallback, tweeningFocus, _dragVelocity) = (callback, true, default);
        focusTime = smoothDistance = .5f / speedMultiplier;
    }

    public static void FocusCameraAt(Vector3 point, float distance, Action? callback, float speedMultiplier = 1, bool ignoreBounds = false) =>
        Instance.OrNull()?.FocusAtLocation(point, distance, speedMultiplier, callback, ignoreBounds);

    protected override void OnCreated()
    {
        Instance = this;
        _camera = Get<Camera>();
    }

    protected override void OnFirstRun() => SetBounds();

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void OnLateFrame()
    {
        if (!MovementEnabled) return;
        Follow();
        var delta = MathF.Min(StageClock.Delta, LongestStep);
        MoveFocus(delta);
        if (MathF.Abs(distanceTarget - distanceRatio) > .001f)
            distanceRatio = Damping.To(distanceRatio, distanceTarget, ref distanceVelocity, smoothDistance, delta);
        else (distanceRatio, distanceVelocity) = (distanceTarget, 0);
        if (!tweeningFocus && focusVelocity == default && distanceVelocity == 0) FinishFocus();
        Place();
        if (distanceTarget > distanceBounceMaxStop) distanceTarget += delta * (distanceBounceMaxStop - distanceTarget) * distanceBounceVelocity;
        else if (distanceTarget < distanceBounceMinStop) distanceTarget += delta * (distanceBounceMinStop - distanceTarget) * distanceBounceVelocity;
    }

    private void FinishFocus()
    {
        var callback = focusCallback;
        focusCallback = null;
        callback?.Invoke();
    }

    private void MoveFocus(float delta)
    {
        if (!tweeningFocus && _dragVelocity != default && !isDragging)
        {
            _dragVelocity = Damping.To(_dragVelocity, default, ref _dragAcceleration, cameraDeccelerationTime, delta);
            focusPoint = targetFocusPoint = ClampPosition(focusPoint + _dragVelocity);
        }
        else if (Vector3.DistanceSquared(focusPoint, targetFocusPoint) > At)
        {
            focusPoint = Damping.To(focusPoint, targetFocusPoint, ref focusVelocity, focusTime, delta);
        }
        else
        {
            (focusPoint, focusVelocity, tweeningFocus) = (targetFocusPoint, default, false);
        }
    }

    private void Place()
    {
        Object.LocalAngles = Object.LocalAngles with { X = Between(xRotationAtMinDist, xRotationAtMaxDist, distanceRatio) };
        Object.Position = focusPoint - Forward * GetPerspectiveDistance();
        if (_camera.Exists()) _camera.FieldOfView = Between(cameraFOVatMinDist, cameraFOVatMaxDist, distanceRatio);
    }

    private Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Object.Rotation);

    private static float Between(float from, float to, float share) => from + (to - from) * share;
}

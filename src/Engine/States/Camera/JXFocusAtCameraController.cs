/// <summary>A second camera for close looks: it stands as the rooms' own camera would, were it there.</summary>
public class JXFocusAtCameraController : Component
{
    public static JXFocusAtCameraController? Instance { get; private set; }

    /// <summary>A distance of 0 is the nearest, 1 the farthest.</summary>
    public void FocusAt(Vector3 point, float distance)
    {
        if (JXRtsCameraController.Instance.OrNull() is not { } rooms) return;
        Object.LocalAngles = rooms.Object.LocalAngles with { X = rooms.xRotationAtMinDist + (rooms.xRotationAtMaxDist - rooms.xRotationAtMinDist) * distance };
        Object.Position = point - Vector3.Transform(Vector3.UnitZ, Object.Rotation) * rooms.bounds.DistanceAt(Math.Clamp(distance, 0, 1));
        if (Get<Camera>() is { } camera) camera.FieldOfView = rooms.cameraFOVatMinDist + (rooms.cameraFOVatMaxDist - rooms.cameraFOVatMinDist) * distance;
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}

/// <summary>Looks through the camera of a cut-scene, and goes on when the view has got there.</summary>
public sealed class PushCineCameraAction(JXProtoAction data) : JXProtoActionController(data)
{
    private const float Arrived = .99f;

    /// <summary>
    /// The cameras this step has pushed, by which OnTween can tell when another one takes over.
    /// </summary>
    private readonly List<Camera> _cameras = [];

    public override void Start()
    {
        // Done unless a camera turns up: Complete(false) below takes this back, so a missing scene
        // can't hold up the script.
        Complete();
        if (RoomCameraManager.Instance.OrNull() is not { } cameras) return;
        CineCamera.Find(GetText(1), scene =>
        {
            if (scene.Get<Camera>() is not { } camera) return;
            // When parameter 4 is true the object is switched off, though its camera is still
            // pushed.
            scene.Object.IsActive = !GetBool(4);
            scene.Rebind();
            if (JXSoundManager.Instance.OrNull() is { } sounds) sounds.CalculateOffset = true;
            _cameras.Add(camera);
            // Removed before it is added, so the handler is there only once even if the callback
            // runs for several scenes.
            cameras.OnTween -= OnTween;
            cameras.OnTween += OnTween;
            cameras.PushCamera(camera, RoomCameraManager.Priority.FTUE, GetFloat(2), GetFloat(3));
            Complete(false);
        });
    }

    public override void Finish()
    {
        if (RoomCameraManager.Instance.OrNull() is { } cameras) cameras.OnTween -= OnTween;
        base.Finish();
    }

    private void OnTween(Camera best, float share)
    {
        // Past 99% of the way counts as there. So does a best camera that isn't one of this
        // step's, as the awaited view may then never come.
        if (share > Arrived || (best.Exists() && !_cameras.Contains(best))) Complete();
    }
}

/// <summary>Back from the near look.</summary>
public sealed class PopFocusCamera(JXProtoAction data) : JXProtoActionController(data)
{
    private float _secondsLeft;

    public override void Start()
    {
        if (JXFocusAtCameraController.Instance.OrNull()?.Get<Camera>() is not { } camera || RoomCameraManager.Instance.OrNull() is not { } cameras)
        {
            Complete();
            return;
        }

        // Without parameter 1 the wait is the camera's own duration, read before the pop while the
        // manager still holds it. With "2" both the wait and the pop get 2.
        _secondsLeft = GetText(1) == "" ? cameras.FindCameraDurationSeconds(camera) : GetInt(1);
        if (GetText(1) == "") cameras.PopCamera(camera);
        else cameras.PopCamera(camera, _secondsLeft);
        // When parameter 2 is true the script goes on at once and doesn't wait for the camera.
        if (GetBool(2)) Complete();
    }

    public override void Update()
    {
        if ((_secondsLeft -= Time.deltaTime) <= 0) Complete();
    }
}

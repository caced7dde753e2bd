/// <summary>
/// Switches off the cut-scene's object and pops its camera, the counterpart of
/// PushCineCameraAction.
/// </summary>
public sealed class PopCineCameraAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => CineCamera.Find(GetText(1), scene =>
    {
        if (scene.Get<Camera>() is not { } camera) return;
        scene.Object.IsActive = false;
        if (JXSoundManager.Instance.OrNull() is { } sounds) sounds.CalculateOffset = false;
        // An empty parameter 2 leaves the duration to PopCamera; "0" is not empty and is passed
        // on.
        if (GetText(2) == "") RoomCameraManager.Instance.OrNull()?.PopCamera(camera);
        else RoomCameraManager.Instance.OrNull()?.PopCamera(camera, GetInt(2));
    });
}

/// <summary>
/// Switches on the object of the named cut-scene, if it has a camera, without pushing that camera.
/// </summary>
public sealed class ActivateCineCameraAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => CineCamera.Find(GetText(1), static scene =>
    {
        if (scene.Get<Camera>() is not null) scene.Object.IsActive = true;
    });
}

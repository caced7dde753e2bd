/// <summary>Until the camera of that id has finished its journey; without such a camera there is nothing to wait for.</summary>
public sealed class WaitForCineCameraAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update()
    {
        Complete();
        CineCamera.Find(GetText(1), camera => Complete(camera.IsDone));
    }
}

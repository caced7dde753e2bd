/// <summary>The room's camera stays with a thing. Without a name it is free again.</summary>
public sealed class SetCameraFollowAction(JXProtoAction data) : CameraTargetAction(data, 1)
{
    protected override void Go(SceneObject? target)
    {
        var distance = target.Exists() && GetFloat(2) >= 0 ? JXRtsCameraController.GetNonNormalizedDistance(GetFloat(2)) : 0;
        JXRtsCameraController.Instance.OrNull()?.SetCameraFollow(target,
            target.Exists() ? new(GetFloat(3), GetFloat(4), GetFloat(5)) : default,
            distance, null);
        Complete();
    }
}

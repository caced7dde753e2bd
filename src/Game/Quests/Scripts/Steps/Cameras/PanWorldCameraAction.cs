/// <summary>The room's camera goes to a place, or to a thing as soon as it is there. Nobody can touch anything meanwhile.</summary>
public sealed class PanWorldCameraAction(JXProtoAction data) : CameraTargetAction(data, 4)
{
    protected override void Go(SceneObject? target)
    {
        var isInstant = GetText(6) == "instant";
        var distance = GetFloat(3) >= 0 ? JXRtsCameraController.GetNonNormalizedDistance(GetFloat(3)) : 0;
        var place = new Vector3(GetFloat(1), 0, GetFloat(2)) + (target.OrNull()?.Position ?? default);
        GameActionUtils.PanCameraUninterrupted(place, distance, () => Complete(), isInstant ? 10000 : GetFloat(5, 1), isInstant || GetText(6) == "nobounds");
    }
}

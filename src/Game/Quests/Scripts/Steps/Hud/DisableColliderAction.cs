public sealed class DisableColliderAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        foreach (var area in GameActionUtils.FindObjectByName(GetText(1))?.AllBelow<HitArea>(true) ?? []) area.IsEnabled = false;
    }
}

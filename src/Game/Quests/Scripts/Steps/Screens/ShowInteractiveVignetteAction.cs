public sealed class ShowInteractiveVignetteAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.IsVignetteShowing = GetBool(1);
}

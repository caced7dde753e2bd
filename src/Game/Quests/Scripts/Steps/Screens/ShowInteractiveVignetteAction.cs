public sealed class ShowInteractiveVignetteAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXGlobals.GetManager<FTUEManager>().OrNull()?.IsVignetteShowing = GetBool(1);
}

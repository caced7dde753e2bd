public sealed class ForceDisableMinimap(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXGlobals.GetManager<FTUEManager>().OrNull()?.ForceDisableMinimap = GetBool(1);
}

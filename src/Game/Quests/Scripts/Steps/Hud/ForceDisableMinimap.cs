public sealed class ForceDisableMinimap(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.ForceDisableMinimap = GetBool(1);
}

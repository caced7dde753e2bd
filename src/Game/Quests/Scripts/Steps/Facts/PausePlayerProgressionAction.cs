public sealed class PausePlayerProgressionAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXGlobals.GetManager<FTUEManager>().OrNull()?.PlayerProgressionPaused = GetBool(1);
}

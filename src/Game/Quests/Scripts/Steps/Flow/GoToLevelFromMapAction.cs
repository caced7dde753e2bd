public sealed class GoToLevelFromMapAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXGlobals.GetManager<FTUEManager>()?.GoToLevel(GetText(1), GetInt(2), true);
}

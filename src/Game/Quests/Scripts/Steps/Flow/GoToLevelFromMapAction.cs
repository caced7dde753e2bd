/// <summary>
/// Hands text 1 and number 2 to GoToLevel, if there is an FTUEManager.
/// </summary>
public sealed class GoToLevelFromMapAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.GoToLevel(GetText(1), GetInt(2), true);
}

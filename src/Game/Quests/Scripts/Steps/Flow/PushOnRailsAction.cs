/// <summary>The whole game follows the lesson.</summary>
public sealed class PushOnRailsAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.SetOnRails(true);
}

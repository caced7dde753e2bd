/// <summary>The way to the machines doesn't call for attention; only "1" says so.</summary>
public sealed class SugarHudSetDormant(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GameNotifications.RaiseSugarHudSetDormant(GetText(1) == "1");
}

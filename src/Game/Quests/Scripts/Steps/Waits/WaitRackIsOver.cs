/// <summary>Until the level is won or lost.</summary>
public sealed class WaitRackIsOver(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update() => Complete(GameSession.Rack.OrNull()?.WinLose is not { IsOver: false });
}

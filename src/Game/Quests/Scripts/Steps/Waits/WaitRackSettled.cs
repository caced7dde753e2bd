/// <summary>Until the player can move, or the level is over.</summary>
public sealed class WaitRackSettled(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update() => Complete(GameSession.RackView.OrNull() is not { CanMove: false } || GameSession.Rack.OrNull()?.WinLose is not { IsOver: false });
}

/// <summary>Whatever the player was limited to: he is free.</summary>
public sealed class ResetGameState(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.ResetGameState();
}

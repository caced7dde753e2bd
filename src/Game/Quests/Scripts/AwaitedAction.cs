/// <summary>A step for something that the game doesn't have yet. It is passed over, and the log says so.</summary>
public abstract class AwaitedAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => StageLog.WarnOnce($"{GetType().Name} waits for what it is about: the script {Sequence?.Name} goes on without it");
}

public sealed class WaitForMapStateAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update() => Complete(JXGameStateManager.Instance.OrNull()?.CurrentState is MapState);
}

public sealed class WaitForMapStateAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update() => Complete(JXGlobals.GetManager<JXGameStateManager>()?.CurrentState is MapState);
}

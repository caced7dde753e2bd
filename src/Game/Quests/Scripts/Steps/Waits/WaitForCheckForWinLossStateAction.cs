/// <summary>Until the level is being judged.</summary>
public sealed class WaitForCheckForWinLossStateAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update() => Complete(JXGlobals.GetManager<JXGameStateManager>()?.CurrentState is CheckForWinLossState);
}

/// <summary>Until the level is being judged.</summary>
public sealed class WaitForCheckForWinLossStateAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update() => Complete(JXGameStateManager.Instance.OrNull()?.CurrentState is CheckForWinLossState);
}

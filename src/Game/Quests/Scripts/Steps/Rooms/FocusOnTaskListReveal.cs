/// <summary>Goes to the secret whose card the player has chosen, and shows its levels. Nothing else answers on the way.</summary>
public sealed class FocusOnTaskListReveal(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        if (MarzelTasksManager.FocusedTaskId is not { Length: > 0 } secret || FactoryRevealManager.Instance.OrNull() is not { } secrets)
        {
            Complete();
            return;
        }

        ForcedQuestFlowState.activateState();
        secrets.PushCameraAndOpenFactoryRevealDialog(secret, false, () =>
        {
            if (!IsComplete()) ForceComplete();
        });
    }

    public override void ForceComplete()
    {
        base.ForceComplete();
        if (HasStarted) ForcedQuestFlowState.DeactivateState();
    }
}

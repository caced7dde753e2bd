/// <summary>The player can touch only what the last step allowed him.</summary>
public sealed class PushForcedFlowAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => ForcedQuestFlowState.activateState();
}

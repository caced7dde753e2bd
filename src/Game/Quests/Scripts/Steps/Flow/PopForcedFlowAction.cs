/// <summary>He can touch everything again, also when the script is cut short.</summary>
public sealed class PopForcedFlowAction(JXProtoAction data) : ImmediateAction(data)
{
    public override void ForceComplete()
    {
        base.ForceComplete();
        Perform();
    }

    protected override void Perform() => ForcedQuestFlowState.DeactivateState();
}

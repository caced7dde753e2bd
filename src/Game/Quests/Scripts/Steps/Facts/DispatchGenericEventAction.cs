/// <summary>Tells the quests that something has happened, also when the script is cut short.</summary>
public sealed class DispatchGenericEventAction(JXProtoAction data) : ImmediateAction(data)
{
    public override void DebugForcePerform() => Perform();

    protected override void Perform()
    {
        if (GetText(1) is { Length: > 0 } id) QuestHooks.RaiseGenericQuestEvent(id);
    }
}

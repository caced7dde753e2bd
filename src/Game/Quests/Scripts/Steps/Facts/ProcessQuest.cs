/// <summary>A quest begins or ends now, if it can.</summary>
public sealed class ProcessQuest(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXQuestManager.Instance.OrNull()?.ProcessQuestNow(GetText(1));
}

/// <summary>Until no other lesson runs; those on whose behalf this script runs don't count.</summary>
public sealed class WaitFtueQuestsCompleteAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start() => Update();

    public override void Update() => Complete(JXQuestManager.Instance.OrNull()?.IsFTUEActive(GetText(1), Sequence) != true);
}

/// <summary>Begins a quest anew, and goes on when it is done.</summary>
public sealed class StartQuest(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        if (JXQuestManager.Instance.OrNull() is not { } quests || quests.GetQuest(GetText(1)) is not { } quest)
        {
            Complete();
            return;
        }

        // Subscribed before the quest starts, so that one which completes at once is noticed too.
        JXEngineNotifications.QuestStateEvent += OnQuestState;
        quests.ResetQuest(quest);
        quests.StartQuest(quest, Sequence);
    }

    public override void Finish()
    {
        // The event is static and would otherwise keep calling this step after its end.
        JXEngineNotifications.QuestStateEvent -= OnQuestState;
        base.Finish();
    }

    private void OnQuestState(ProtoQuest quest, ProtoQuestState state, ProtoQuestState previous)
    {
        // Changes of other quests, and other states of this one, leave the step waiting.
        if (quest.id == GetText(1) && state == ProtoQuestState.Complete) Complete();
    }
}

/// <summary>The script that shows a new secret runs, and this one waits for its end unless it needn't.</summary>
public sealed class ProcessFactoryRevealUnlockFtue(JXProtoAction data) : JXProtoActionController(data)
{
    private ProtoQuest? _quest;

    public override void Start()
    {
        Complete();
        if (JXQuestManager.Instance.OrNull() is not { } quests
            || JXProtoDatabase.GetDataByTypeAndId<ProtoFactoryReveal>(GetText(1))?.unlockFtueId is not { Length: > 0 } id)
            return;
        _quest = quests.GetQuest(id);
        if (_quest is null or { IsActive: true } || _quest.IsComplete && !GetBool(2)) return;
        if (GetBool(2))
        {
            quests.ResetQuest(_quest);
            quests.StartQuest(_quest, Sequence);
        }
        else
        {
            quests.ProcessQuest(_quest, true);
        }

        if (!_quest.IsActive) return;
        if (GetBool(3)) Tell();
        else Complete(false);
    }

    public override void Update()
    {
        if (_quest is not { IsComplete: true }) return;
        Complete();
        Tell();
    }

    private void Tell() => FactoryRevealManager.Instance.OrNull()?.RaiseFactoryRevealChanged(GetText(1));
}

using static Stage.Ui;

/// <summary>All errands that run, the newest first. A tap on one tells more about it.</summary>
[Dialog(Results = ["Close"])]
public sealed class QuestLog : ModalDialog, IFollows
{
    private const float Width = 520;

    public static IEnumerable<ProtoQuest> Errands => JXQuestManager.Instance.OrNull()?.GetVisibleQuests().Where(static quest => quest.visible) ?? [];

    /// <summary>One comes, or its time is over.</summary>
    public object? Facts => string.Join(' ', Errands.Select(static quest => quest.id));

    /// <summary>A single one speaks for itself.</summary>
    public static void Open()
    {
        if (Errands.ToArray() is [var only]) JXQuestManager.Instance!.ShowDialog(only, null);
        else DoModalOnce<QuestLog>();
    }

    public Element Layout() => Dialog("rose", Say("QuestLog_Title"),
        Column(14,
            [Space(Width, 8), .. Errands.Select(Cell), .. Errands.Any() ? [] : (Element[])[Icon("plan", 110), Text(Say("QuestLog_Empty")), Space(0, 4)]]),
        640)
        .Corner(Close().Answers("Close"));

    private Element Cell(ProtoQuest quest)
    {
        var done = quest.tasks.Count(static task => task.runtimeProgress >= task.amount);
        var isNew = done < quest.tasks.Length
            && JXAlertManager.Instance.OrNull()?.AlertExistsForIdAndCategory(quest.id!, JXQuestManager.NEW_QUEST_ALERT_CATEGORY) == true;
        return Frame("panel-medium", 20, 14, Row(16,
                HousePictures.Thing(quest.questIcon ?? "plan", 64, 54),
                Column(2, Line(quest.GetQuestName(), TextStyle.Lead), Line(Say(isNew ? "QuestLogCell_New" : "QuestLogCell_Progress"), TextStyle.Note))
                    .Growing(),
                quest.expires() > 0 ? Timer(quest.TimeLeft()) : Space(0),
                Row(8, [.. quest.tasks.Select(static task => QuestTaskRow.PictureOf(task, 42))]),
                quest.rewards is [var reward, ..] ? QuestTaskRow.Reward(reward.item, reward.amount) : Space(0)).Sized(Width - 40))
            .Named(quest.id!).Add<HitArea>().Add<Button>().OnClick(() => Show(quest));
    }

    private void Show(ProtoQuest quest)
    {
        Get<JXDialog>()!.CloseDialog(false, true);
        JXQuestManager.Instance.OrNull()?.ShowDialog(quest, null);
    }
}

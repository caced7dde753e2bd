using static Stage.Ui;

/// <summary>The way to the errands, with the number of those that are new or done. Without errands there is no button.</summary>
public sealed class QuestHudAlertBadge : Component
{
    private SceneObject _badge = null!;
    private SceneObject _button = null!;

    public static Element Layout() => new Element("Errands", static box => (box.FixedWidth, box.FixedHeight) = (64, 64),
            Press("round-white", Icon("plan", 40), 56).Named("Button").OnClick(QuestLog.Open).Add<WaitsInFirstRoom>().Over(.86f, .12f, Badge("1")))
        .Add<QuestHudAlertBadge>(static errands =>
            (errands._button, errands._badge) = (errands.Object.Child("Button")!, errands.Object.Child("Button")!.Child("Badge")!));

    protected override void OnFirstRun()
    {
        JXEngineNotifications.AlertManagerUpdate += Refresh;
        JXEngineNotifications.QuestVisible += OnQuestVisible;
        JXEngineNotifications.QuestTaskCompleteEvent += OnTaskComplete;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.AlertManagerUpdate -= Refresh;
        JXEngineNotifications.QuestVisible -= OnQuestVisible;
        JXEngineNotifications.QuestTaskCompleteEvent -= OnTaskComplete;
    }

    private void OnQuestVisible(string questId, bool isVisible) => Refresh();

    private void OnTaskComplete(ProtoQuest quest, ProtoQuestTask task) => Refresh();

    /// <summary>One that is done counts until it has been paid, whether its last task was done before his eyes or had been long ago.</summary>
    private static bool IsNews(ProtoQuest quest) =>
        JXAlertManager.AlertExistsForId(quest.id!) || quest.IsActive && JXQuestManager.Instance.OrNull()?.CheckQuest(quest) == true;

    private void Refresh()
    {
        _button.IsActive = QuestLog.Errands.Any();
        var news = QuestLog.Errands.Count(IsNews);
        _badge.IsActive = news > 0;
        _badge.GetBelow<Label>(true)!.Text = LocaleFormatter.formatNumber(news);
    }
}

using static Stage.Ui;

/// <summary>An errand: who asks for what, how far it is, and what one gets for it. That flies to where it is counted when it is done.</summary>
[Dialog(Results = ["Close"])]
public sealed class ModalDialogQuest : PrizeDialog, IHasLayout
{
    private const float Width = 520;

    private ProtoQuest? _quest;
    private Action? _callback;
    private Label _title = null!;
    private SceneObject _body = null!;

    public static void OpenExample() => DoModal<ModalDialogQuest>(JXProtoDatabase.GetDataByTypeAndId<ProtoQuest>("quest_moving_in"));

    public Element Layout() => Dialog("rose", "", Column(14).Named("Body").Do(body => _body = body), 640).Title(title => _title = title);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [ProtoQuest quest, ..]) return;
        (_quest, _callback) = (quest, setupArgs.ElementAtOrDefault(1) as Action);
        var isDone = JXQuestManager.Instance.OrNull()?.CheckQuest(quest) == true;
        _title.Text = isDone ? quest.GetQuestName() : quest.GetQuestIntroName();
        Space(Width, 8).Build(_body);
        Text(isDone ? quest.GetQuestOutroDescription() : quest.expired() ? Say("Event_Ended") : quest.GetQuestIntroDescription()).Build(_body);
        if (!isDone && !quest.expired() && quest.expires() > 0) Timer(quest.TimeLeft()).Named("TimeLeft").Build(_body);
        for (var i = 0; i < quest.tasks.Length; i++) QuestTaskRow.Of(quest, i, Width).Build(_body);
        var prizes = Row(20, [.. quest.rewards.Select(static reward => QuestTaskRow.Reward(reward.item, reward.amount))]).Build(_body);
        Button("green", Say(isDone ? "Quest_TakeReward" : "OK"), 220, 64).Named("Take").OnEnter().Answers("Close").Build(_body);
        if (!isDone) return;
        Prizes = prizes.Children;
        JXEngineNotifications.RaiseAudio("ErrandDone");
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        GameReward[] gifts = _quest is { IsActive: true } ? [.. _quest.rewards.Select(QuestRewardManager.Describe)] : []; // or it has paid already
        _callback?.Invoke();
        return gifts;
    }
}

using static Stage.Ui;

/// <summary>What waits some levels ahead, and how long.</summary>
public sealed class ProgressiveRewardUpcomingDialog(ProgressiveReward gift) : ModalDialog, IHasLayout
{
    private const int MostSteps = 5;

    public static ProgressiveRewardUpcomingDialog Example => new(new(new() { defaultNumReward = 5 }, 0, 27));

    public Element Layout()
    {
        var next = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 1;
        var steps = Enumerable.Range(next, Math.Clamp(gift.LevelRequirement - next, 0, MostSteps));
        return Dialog("teal", Say(gift.Reward.rewardHeader ?? "ProgressiveReward_Header"), Column(14, Space(470, 12),
            EventView.Layout("orchard", 430, 250, .5f, scene =>
            {
                GiftBox.Put(scene, gift, 800, 640, 2.1f);
                GiftBox.PutSign(scene, gift, 460, 655, 2.1f);
            }, .9f).InFront(.5f, 1, EventTimer.Layout(() => gift.ExpireTime - JXTime.CurrentServerTimeWithOffset), 0, -2), Space(0, 1),
            Text(
                Say(gift.Reward.comeBackMessage ?? "ProgressiveReward_ComeBack", "numLevel", gift.LastLevel, "numReward", gift.Reward.GetNumReward()),
                TextStyle.Lead.Sized(21)).Sized(470),
            Row(10,
                [
                    .. steps.Select(level =>
                        Icon(level == next ? "round-green" : "round-white", 46)
                            .Over(.5f, .44f, Text($"{level}", level == next ? TextStyle.SmallPress.Sized(19) : TextStyle.Figure.Sized(19)))),
                    Icon("gift", 54)]),
            Button("green", NextLevel.PlayText, 250, 72).Named("Play").OnEnter().OnClick(Play)), 620).CanClose(countedAs: "click_close");
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.RaiseAudio("ProgressiveRewardUpcoming");
        this.CountAs("progressive_reward_dialog", "", $"{gift.LevelRequirement}", GameProgressManager.GetLastUnlockedLevelName());
    }

    private void Play()
    {
        Dialogs.Close(this);
        if (NextLevel.IsNear) NextLevel.Go();
    }
}

using static Stage.Ui;

/// <summary>The player has got to the box: its lid jumps off. It also says what the next one holds.</summary>
public sealed class ProgressiveRewardReceivedDialog(ProgressiveRewardsManager gifts, ProgressiveReward? gift) : PrizeDialog, IHasLayout
{
    private const float LidTime = .5f;

    public static ProgressiveRewardReceivedDialog Example =>
        new(ProgressiveRewardsManager.Instance.OrNull() ?? new(), new(new() { defaultNumReward = 5 }, 0, 27));

    public Element Layout()
    {
        if (gift is not { Reward: var reward })
            return Notice("teal", Say("ProgressiveReward_Got_Header"), Button("green", Say("OK"), 250, 72).Named("Take").OnEnter().Answers("Take"));
        return Notice("teal", Say("ProgressiveReward_Got_Header"),
            EventView.Layout("orchard", 460, 290, .5f, scene =>
            {
                EventView.Part(scene, "gift-box-light", 640, 650, 2.1f, 2);
                GiftBox.Put(scene, gift, 640, 650, 2.1f);
            }, .9f),
            RewardCards.Row(ProgressiveRewardsManager.GoldOf(gift)),
            Text(gifts.IsOnLastReward ? Say("ProgressiveReward_JustGot_Last", "gotNum", reward.GetNumReward())
                : Say(reward.youJustGotMessage ?? "ProgressiveReward_JustGot", "gotNum", reward.GetNumReward(), "newNum", gifts.GetNextRewardNumReward()),
                TextStyle.Lead.Sized(21))
                .Sized(460),
            Button("green", Say("ProgressiveReward_Take"), 250, 72).Named("Take").OnEnter().Answers("Take"));
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.RaiseAudio("ProgressiveRewardGranted");
        Count("view_without_remind_me");
        Prizes = [.. Object.AllBelow<PictureWidget>().Where(static picture => picture.Object.Name == "Reward").Select(static picture => picture.Object)];
        if (Object.Find("Lid") is not { } lid) return;
        lid.MoveTo(lid.LocalPosition + new Vector3(170, 90, 0), LidTime).With(Ease.OutBack);
        lid.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -.35f);
    }

    public override void OnClose()
    {
        base.OnClose();
        Count("click_close");
    }

    private void Count(string phylum) => StatManager.TrackCount(
        "dialog", "progressive_reward_claimed_dialog", phylum, "", $"{gift?.LevelRequirement}", GameProgressManager.GetLastUnlockedLevelName(), 1);

    protected override IReadOnlyList<GameReward> Grant() => gifts.Grant(gift);
}

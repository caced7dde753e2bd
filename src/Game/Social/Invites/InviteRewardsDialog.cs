using static Stage.Ui;

/// <summary>Friends whom the player has invited sit at the table now: who they are, and what each of them is worth.</summary>
public sealed class InviteRewardsDialog(IReadOnlyList<InviteRewardManager.InviteReward> rewards) : PrizeDialog, IHasLayout
{
    private const float Width = 560;
    private const float CardHeight = 88;
    private const int InView = 3;

    private bool _sendsGift;

    public static InviteRewardsDialog Example =>
        new([new("Mira", InviteRewardManager.RewardType.HardCurrency, 5), new("Tobi", InviteRewardManager.RewardType.HardCurrency, 5)]);

    public Element Layout()
    {
        var cards = Column(8, [.. rewards.Select(Card)]);
        return Dialog("rose", Say("InviteReward_Title"), Column(
            16,
            Space(Width, 12),
            rewards.Count > InView ? Scroll(Width, InView * CardHeight, cards) : cards,
            Text(Say("InviteReward_SendGift"), TextStyle.Lead),
            Row(16,
                Button("white", Say("InviteReward_InviteMore"), 220, 64).Named("More").OnClick(InviteMore),
                Button("green", Say("Send"), 220, 68, "heart").Named("Take").OnEnter().OnClick(ClaimReward).Answers("Take"))), Width + 90)
            .CanClose();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Track("reward_view");
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        if (!_sendsGift) Track("reward_close");
        InviteRewardManager.Instance.OrNull()?.ClaimReward(_sendsGift);
        return [.. rewards.Where(IsGold)
            .SelectMany(static reward => GameRewardManager.ParseRewards(FormattableString.Invariant($"Reward_Inv_Gold-{reward.quantity}")))];
    }

    private static bool IsGold(InviteRewardManager.InviteReward reward) => reward is { type: InviteRewardManager.RewardType.HardCurrency, quantity: > 0 };
    private static void Track(string what) => StatManager.TrackCount("dialog", "invite_interstitial_MFS", what, "invite_interstitial_MFS", 1);

    private Element Card(InviteRewardManager.InviteReward reward)
    {
        var friend = SocialManager.GetFriendByUserId(reward.friendUserid) ?? new Friend { Name = reward.friendUserid, isFriend = true };
        var words =
            reward.quantity > 0 ? QLoc.T2("Dialogs", $"InviteReward_{reward.type}_description", "n", reward.quantity) : Say("InviteReward_NoReward_subtitle");
        return Frame("row", 16, 0,
            Row(14,
                FacePictureUpdater.Layout(58, friend),
                Column(0, Line(friend.ContextSensitiveName).AsWritten(), Line(words, TextStyle.Note)).Growing(),
                IsGold(reward) ? Icon("coin", 40).Do(coin => Prizes = [.. Prizes, coin]) : Space(0)))
            .Shape(static box => (box.FixedWidth, box.FixedHeight) = (Width - 30, CardHeight - 8));
    }

    private void ClaimReward()
    {
        _sendsGift = true;
        Track("reward_send");
    }

    private void InviteMore()
    {
        Track("reward_more");
        Dialogs.Close(this);
        Dialogs.OpenOnce(new ArcadeMFSDialog(new MFSModelSendInvites()));
    }
}

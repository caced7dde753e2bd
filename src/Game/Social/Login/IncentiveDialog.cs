/*
 * Tells of the coins for joining the circle and hands them out as one gold reward; the text and
 * the reward take the same amount, so they can't differ.
 */
using static Stage.Ui;

/// <summary>The neighbours have put something by. It is his as soon as he reads of it.</summary>
public sealed class IncentiveDialog(int amount) : PrizeDialog, IHasLayout
{
    public static IncentiveDialog Example => new(10);

    /// <summary>
    /// Prizes gets its icon from inside the layout, through Do on the coin, so whoever rearranges
    /// this has to keep that call.
    /// </summary>
    public Element Layout() => Notice(
        "teal",
        Say("FBConnectReward_Title"), Icon("coin", 110).Do(coin => Prizes = [coin]),
        Text(Say("FBConnectReward_Reward", "amount", LocaleFormatter.formatNumber(amount)), TextStyle.Headline),
        Text(Say("FBConnectReward_Body")).Sized(440, 64), Button("green", Say("FBConnectReward_Button"), 260, 72).OnEnter().Answers("Close"));

    protected override IReadOnlyList<GameReward> Grant() => [GameReward.Create(GameReward.REWARD_INV_GOLD, amount)!];

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "FB_Connect_Incentivized_Grant", "view", 1);
        SocialManager.GrantFBIncentiveRewards();
    }
}

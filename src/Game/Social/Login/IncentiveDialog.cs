using System.Collections;
using static Stage.Ui;

/// <summary>
/// The neighbours have put something by. It is his as soon as he reads of it, whatever happens to the sheet; his answer sends it to where it is counted.
/// </summary>
public sealed class IncentiveDialog(int amount) : ModalDialog, IHidesHud, IHasLayout, ITakesLeave
{
    private SceneObject _coin = null!;

    public static IncentiveDialog Example => new(10);

    public Element Layout() => Notice(
        "teal",
        Say("FBConnectReward_Title"), Icon("coin", 110).Do(coin => _coin = coin),
        Text(Say("FBConnectReward_Reward", "amount", LocaleFormatter.formatNumber(amount)), TextStyle.Headline),
        Text(Say("FBConnectReward_Body")).Sized(440, 64), Button("green", Say("FBConnectReward_Button"), 260, 72).OnEnter().Answers("Close", true));

    public IEnumerator TakeLeave() => RewardFlights.Fly(this, [GameReward.Create(GameReward.REWARD_INV_GOLD, amount)!], [_coin]);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        SocialManager.GrantFBIncentiveRewards();
    }
}

using System.Collections;
using static Stage.Ui;

/// <summary>
/// The neighbours have put something by. It is his as soon as he reads of it, whatever happens to the sheet; his answer sends it to where it is counted.
/// </summary>
public sealed class IncentiveDialog(int amount) : ModalDialog, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    private SceneObject _coin = null!;
    private RewardFlights? _flights;

    public static IncentiveDialog Example => new(10);

    public Element Layout() => Notice(
        "teal",
        Say("FBConnectReward_Title"), Icon("coin", 110).Do(coin => _coin = coin),
        Text(Say("FBConnectReward_Reward", "amount", LocaleFormatter.formatNumber(amount)), TextStyle.Headline),
        Text(Say("FBConnectReward_Body")).Sized(440, 64), Button("green", Say("FBConnectReward_Button"), 260, 72).Named("Take").OnEnter().OnClick(Take));

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        Take();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        _flights = new RewardFlights();
        SocialManager.GrantFBIncentiveRewards();
    }

    private void Take()
    {
        if (_flights != null) StartRoutine(Fly(_flights));
        _flights = null;
    }

    private IEnumerator Fly(RewardFlights flights)
    {
        yield return flights.Fly(this, GameRewardManager.ParseRewards(FormattableString.Invariant($"Reward_Inv_Gold-{amount}")), [_coin]);
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
    }
}

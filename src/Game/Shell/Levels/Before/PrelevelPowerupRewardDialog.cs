using static Stage.Ui;

/// <summary>The helper that a clip has brought. It comes along into the level, which begins from here.</summary>
public class PrelevelPowerupRewardDialog(string helper) : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    public static PrelevelPowerupRewardDialog Example => new(RackBonuses.BOOST_CROSSBEAM);

    public Element Layout() => Notice(
        "gold", Say("WatchToEarnCongratsDialog_Title"), Icon(JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(helper)?.iconName ?? "", 128),
        Text(Say($"PreLevel_{helper}_Name"), TextStyle.Figure.Sized(32)), Text(Say($"PreLevel_{helper}_Description")),
        Button("green", Say("Play"), 240, 76).Named("Play").OnEnter().OnClick(PlayNextLevel));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        PrelevelPowerupManager.EventPrelevelPowerupBuyDialog(false);
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        PlayNextLevel();
    }

    public void PlayNextLevel()
    {
        Dialogs.Close(this);
        if (JXGameStateManager.Instance.OrNull() is not { } states || states.GetStateFromStack<LevelNodesBarState>() is not { } bar)
        {
            PrelevelPowerupManager.TryPlayLevel();
            return;
        }

        bar.OnStartLevel();
        states.RemoveStateFromStack(bar);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PrelevelPowerupManager.EventPrelevelPowerupBuyDialog(true);
        GameNotifications.RaiseRewardAdsRefreshed();
    }
}

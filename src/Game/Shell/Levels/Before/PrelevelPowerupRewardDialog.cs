using static Stage.Ui;

/// <summary>The helper that a clip has brought. It comes along into the level, which begins from here.</summary>
public class PrelevelPowerupRewardDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private PictureWidget _icon = null!;
    private Label _name = null!;
    private Label _about = null!;

    public Element Layout() => Notice(
        "gold", Say("WatchToEarnCongratsDialog_Title"), Icon("", 128).With<PictureWidget>(icon => _icon = icon),
        Text("", TextStyle.Figure.Sized(32)).With<Label>(name => _name = name), Text("").With<Label>(about => _about = about),
        Button("green", Say("Play"), 240, 76).Named("Play").OnEnter().OnClick(PlayNextLevel));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        PrelevelPowerupManager.EventPrelevelPowerupBuyDialog(false);
        if (setupArgs is not [string id, ..] || JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(id) is not { } helper) return;
        (_icon.PictureName, _name.Text, _about.Text) = (helper.iconName ?? "", Say($"PreLevel_{id}_Name"), Say($"PreLevel_{id}_Description"));
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        PlayNextLevel();
    }

    public void PlayNextLevel()
    {
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
        if (JXGlobals.GetManager<JXGameStateManager>() is not { } states || states.GetStateFromStack<LevelNodesBarState>() is not { } bar)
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

using static Stage.Ui;

/// <summary>Not enough stars: they are won in levels, and the way there is one button.</summary>
public class EarnMoreSoftCurrencyDialog : ModalDialog, IHasLayout
{
    private bool _hudReset;

    public Element Layout() => Notice(
        "gold", Say("NotEnoughCoinsTitle"), Icon("star", 120), Text(Say("NotEnoughCoinsBody")),
        Button("green", Say("Play"), 220, 72).OnEnter().OnClick(OnPlayButton)).CanClose();

    public void OnPlayButton()
    {
        ResetHud();
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
        LevelNodesBarState.PushState();
    }

    protected override void OnFirstRun() => HUDTween.RaiseTween(HUDTweenType.disperse);

    protected override void OnDestroyed() => ResetHud();

    private void ResetHud()
    {
        if (!_hudReset) HUDTween.RaiseReset(HUDTweenType.disperse);
        _hudReset = true;
    }
}

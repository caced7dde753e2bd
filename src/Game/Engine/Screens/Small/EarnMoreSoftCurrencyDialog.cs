/*
 * Tells the player that stars are lacking and leads to the levels. The first run disperses the
 * HUD, and both the play button and the dialog's destruction bring it back through ResetHud. They
 * share _hudReset, so whichever comes first does it.
 */
using static Stage.Ui;

/// <summary>Not enough stars: they are won in levels, and the way there is one button.</summary>
public class EarnMoreSoftCurrencyDialog : ModalDialog, IHasLayout
{
    private bool _hudReset;

    /// <summary>
    /// The sheet must have a child named "Close", as it is used unchecked; it closes the sheet's
    /// parent.
    /// </summary>
    public Element Layout() => Dialog("gold", QLoc.T("Dialogs", "NotEnoughCoinsTitle"), Column(
        18, Space(420, 10), Icon("star", 120), Text(QLoc.T("Dialogs", "NotEnoughCoinsBody")),
        Button("green", QLoc.T("Dialogs", "Play"), 220, 72).OnEnter().OnClick(OnPlayButton)), 600)
        .Do(static sheet => sheet.Find("Close")!.Add<JXButtonCloseDialog>(close => close.dialogToClose = sheet.Parent));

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
        // After a press on play, the destruction that follows finds the flag set and raises no
        // second reset.
        if (!_hudReset) HUDTween.RaiseReset(HUDTweenType.disperse);
        _hudReset = true;
    }
}

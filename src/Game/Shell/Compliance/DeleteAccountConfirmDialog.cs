using static Stage.Ui;

/// <summary>Asks whether the account is really to be deleted. It may be set up with what follows when the player has decided.</summary>
[Dialog(Results = ["Close"])]
public class DeleteAccountConfirmDialog : ModalDialog, IHasLayout
{
    private Action? OnDeleteAccountPageClosed;

    public Element Layout() => Dialog("rose", Say("DeleteAccount_Title"), Column(
        16, Space(440, 10), Text(Say("DeleteAccount_Body"), TextStyle.Body).Padded(20, 0),
        Button("green", Say("DeleteAccount_Keep"), 260, 72).OnEnter().Answers("Close", true),
        Button("white", Say("DeleteAccount_Proceed"), 220).Named("Proceed").OnClick(ProceedClicked)), 600);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        OnDeleteAccountPageClosed = setupArgs is [Action callback] ? callback : null;
        StatManager.TrackCount("dialog", "settings", "delete_account_confirm", "view", 1);
    }

    public void ProceedClicked()
    {
        StatManager.TrackCount("dialog", "settings", "delete_account_confirm", "click_proceed", 1);
        ComplianceManager.Instance.OrNull()?.OpenDeleteAccountPage(null); // its end closes this dialog, and that tells who waits
    }

    public override void OnClose()
    {
        base.OnClose();
        var callback = OnDeleteAccountPageClosed;
        OnDeleteAccountPageClosed = null;
        callback?.Invoke();
    }
}

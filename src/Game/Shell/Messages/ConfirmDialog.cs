using static Stage.Ui;

/// <summary>One question with a yes and a no. The answer comes as a notification.</summary>
public class ConfirmDialog : ModalDialog, IHasLayout
{
    private Label ContentLabel = null!;
    private bool _isAnswered;

    public static void OpenExample() => DoModal<ConfirmDialog>(Say("QuitExtraConfirmDialog_Title"));

    public Element Layout() => Frame("panel-large", 56, 44, Column(
        26, Text("", TextStyle.Headline).With<Label>(label => ContentLabel = label),
        Row(16,
            Button("white", QLoc.T("Dialogs", "No"), 150, 64).OnClick(OnCancel),
            Button("green", QLoc.T("Dialogs", "Yes"), 150, 64).OnEnter().OnClick(OnConfirm))))
        .Shape(static box => box.MostWidth = 600).Add<HitArea>();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is [string { Length: > 0 } question, ..]) ContentLabel.Text = question;
    }

    /// <summary>Whoever closes it without an answer has said no: somebody waits for that.</summary>
    public override void OnClose()
    {
        base.OnClose();
        if (!_isAnswered) GameNotifications.RaiseConfirmDialogExit(false);
    }

    public void OnConfirm() => RaiseStateExitAndCloseDialog(true);

    public void OnCancel() => RaiseStateExitAndCloseDialog(false);

    public void RaiseStateExitAndCloseDialog(bool isConfirmed)
    {
        _isAnswered = true;
        GameNotifications.RaiseConfirmDialogExit(isConfirmed);
        Dialogs.Close(this, immediately: true);
    }
}

using static Stage.Ui;

/// <summary>All lives are back.</summary>
public class LiveFillConfirmDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Dialog("teal", QLoc.T("Dialogs", "LiveFillConfirm_Title"), Column(
        16, Space(420, 8), Icon("heart", 128), Text(QLoc.T("Dialogs", "LiveFillConfirm_Body"), TextStyle.Lead), Space(0, 2),
        Button("green", QLoc.T("Dialogs", "OK"), 220, 72).With<Button>(static go => go.IsDefault = true).Answers("OK", true)), 560, canClose: false);
}

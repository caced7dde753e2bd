using static Stage.Ui;

/// <summary>All lives are back.</summary>
public class LiveFillConfirmDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "teal", Say("LiveFillConfirm_Title"), Icon("heart", 128), Text(Say("LiveFillConfirm_Body"), TextStyle.Lead),
        Button("green", Say("OK"), 220, 72).OnEnter().Answers("OK", true));
}

using static Stage.Ui;

/// <summary>A trophy spot isn't open yet.</summary>
public class SocketLockedDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice("gold", Say("SocketLockedDialog_Title"),
        Icon("lock", 90), Text(Say("SocketLockedDialog_Text")), Button("green", Say("DLC_Button_Ok"), 220, 70).Named("OkayButton").OnEnter().Answers("Close", true));
}

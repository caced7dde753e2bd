using static Stage.Ui;

/// <summary>What was won has no place in the house yet.</summary>
public class SocketLockedDialog : ModalDialog, IHidesHud, IHasLayout
{
    public Element Layout() => Notice("gold", Say("SocketLockedDialog_Title"),
        Icon("lock", 90),
        Text(Say("SocketLockedDialog_Text")),
        Button("green", Say("DLC_Button_Ok"), 220, 70).Named("OkayButton").OnEnter().Answers("Close", true));
}

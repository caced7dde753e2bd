using static Stage.Ui;

/// <summary>Asks before a tool is used up that works on the whole board.</summary>
[Dialog(Results = ["Confirm"])]
public class PlumpToasterDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "rose", Say("InGame_powerup_super_plump_Name"), Text(Say("InGame_powerup_super_plump_Description")).Sized(420),
        Row(16, Button("white", Say("NotNow"), 150).Answers("Close", true), Button("green", Say("OK"), 150).Answers("Confirm").OnEnter()));
}

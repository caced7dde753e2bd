using static Stage.Ui;

/// <summary>Asks before a tool is used up that works on the whole board.</summary>
[Dialog(Results = ["Confirm"])]
public class PlumpToasterDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Dialog("rose", QLoc.T("Dialogs", "InGame_powerup_super_plump_Name"), Column(18, Space(420, 10),
        Text(QLoc.T("Dialogs", "InGame_powerup_super_plump_Description")).Sized(420),
        Row(16, Button("white", QLoc.T("Dialogs", "NotNow"), 150).Answers("Close", true), Button("green", QLoc.T("Dialogs", "OK"), 150).Answers("Confirm").OnEnter())), 560, false);
}

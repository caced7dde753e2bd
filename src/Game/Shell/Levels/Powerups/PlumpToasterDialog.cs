using static Stage.Ui;

/// <summary>Asks before a tool is used up that works on the whole board.</summary>
public class PlumpToasterDialog : ModalDialog, IAsks<bool>, IHasLayout
{
    public Element Layout() => Notice(
        "rose", Say("InGame_powerup_super_plump_Name"), Text(Say("InGame_powerup_super_plump_Description")).Sized(420),
        Row(16, Button("white", Say("NotNow"), 150, 64).Answers(false, true), Button("green", Say("OK"), 150, 64).Answers(true).OnEnter()));
}

using static Stage.Ui;

/// <summary>Another job in place of the season's?</summary>
public sealed class BattlePassSkipDialog : ModalDialog, IAsks<bool>, IHasLayout
{
    public Element Layout() => Notice("green", Say("BattlePass_Skip"), Text(Say("lbl_YesNoDialog"), TextStyle.Lead).Sized(430),
        Row(16, Button("white", Say("StarterPack_NotNow"), 190, 68).Answers(false), Button("green", Say("OK"), 190, 68).OnEnter().Answers(true))).CanClose();
}

using static Stage.Ui;

/// <summary>What the order board is about, in one picture and three lines.</summary>
public sealed class OrderBoardInfoDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Dialog("gold", Say("OB_Title"), Column(18, Space(560, 14), Row(26, Icon("order-board", 190), Text(Say("OB_Story"), TextStyle.Lead).Sized(270)),
        Line("star", "OB_Info1"), Line("workshop-level", "OB_Info2"), Line("machine-gear", "OB_Info3"), Button("green", Say("OB_Start"), 240, 72).OnEnter().Answers("Close")), 760).CanClose();

    private static Element Line(string picture, string key) => Row(16, Icon(picture, 46), Text(Say(key)).Sized(420));
}

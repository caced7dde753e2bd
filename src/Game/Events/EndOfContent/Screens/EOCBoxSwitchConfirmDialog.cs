using static Stage.Ui;

/// <summary>What is in the pots goes with the old box.</summary>
public sealed class EOCBoxSwitchConfirmDialog(EOCBoxData box) : ModalDialog, IAsks<bool>, IHasLayout
{
    public static EOCBoxSwitchConfirmDialog Example => new(EOCBoxManager.Boxes[0]);

    public Element Layout() => Notice(
        "gold", Say("EOC_Box_Switch_Title"), Icon(box.Id + "-lid", 150),
        Text(Say("EOC_Box_Switch_Body")).Shape(static sheet => sheet.MostWidth = 430),
        Row(16,
            Button("white", Say("EOC_Box_Switch_Keep"), 190, 66).Named("Keep").OnEnter().Answers(false, true),
            Button("amber", Say("EOC_Box_Switch_Go"), 220, 66).Named("Go").Answers(true)));
}

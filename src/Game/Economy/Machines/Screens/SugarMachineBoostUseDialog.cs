using static Stage.Ui;

/// <summary>What the sweet of a machine does on the board. It is told once.</summary>
[Dialog(Results = ["Close"])]
public sealed class SugarMachineBoostUseDialog : ModalDialog, IHasLayout
{
    private PictureWidget _sweet = null!;
    private Label BoostUsageLabel = null!;

    public Element Layout() => Notice("teal", Say("SugarMachine_HowTo"), Icon("", 130).With<PictureWidget>(icon => _sweet = icon),
        Text("").With<Label>(text => BoostUsageLabel = text).Sized(440, 96), Button("green", Say("OK"), 220, 64).OnEnter().Answers("Close", true));

    /// <summary>The argument is the machine.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        var machine = setupArgs is [int or MachineNames, ..] ? (int)setupArgs[0]! : 0;
        (_sweet.PictureName, BoostUsageLabel.Text) = (MachinePictures.Sweet(machine), MachinePictures.Say(machine, "_BoostUsage"));
    }
}

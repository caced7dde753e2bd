using static Stage.Ui;

/// <summary>What the bars are good for that come with a start.</summary>
[Dialog(Results = ["Close"])]
public sealed class SugarMachineCoreLoopDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice("gold", Say("SugarMachineHelp_Title"), Icon("marzelbar-torn", 220), Text(Say("SugarMachineHelp_Chance")).Sized(440, 64),
        Button("green", Say("OK"), 220, 64).OnEnter().Answers("Close", true));
}

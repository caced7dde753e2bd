using static Stage.Ui;

/// <summary>Asks for the range of ages to which the player belongs; it is set up with the four of them.</summary>
[Dialog(ViewModel = typeof(AgeGateSelectionDialogViewModel))]
public class AgeGateSelectionDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    public static void OpenExample() => DoModal<AgeGateSelectionDialog>(AgeGateManager.GetAgeGateRanges());

    public Element Layout() => Dialog("rose", Say("AgeGate_Title"), Column(
        16, Space(440, 10), Text(Say("AgeGate_Body"), TextStyle.Body).Padded(20, 0),
        Grid(2, 14, Range(1), Range(2), Range(3), Range(4)),
        Button("green", Say("AgeGate_Continue"), 260, 72)
            .Named("Continue")
            .OnEnter()
            .Calls(nameof(AgeGateSelectionDialogViewModel.OnClickContinue))
            .ShownIf(nameof(AgeGateSelectionDialogViewModel.HasAnswer))), 600);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [List<JsonList> ranges]) return;
        Get<AgeGateSelectionDialogViewModel>()?.Initialize(null, [ranges]);
        AgeGateManager.CountView();
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = false;

    private static Element Range(int number) => Stack(
        Face("white", number).ShownIf($"IsButton{number}Selected", true),
        Face("amber", number).ShownIf($"IsButton{number}Selected"));

    private static Element Face(string colour, int number) =>
        Button(colour, " ", 190, 64).Named($"Range{number}").Shows($"Button{number}Label").Calls($"OnButton{number}Clicked");
}

using static Stage.Ui;

/// <summary>The player is too young as he says: here he waits until he may say it anew, or has his account deleted.</summary>
[Dialog(ViewModel = typeof(AgeGateHardGateDialogViewModel))]
public class AgeGateHardGateDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    public Element Layout() => Dialog("rose", Say("AgeGate_HardTitle"), Column(
        16, Space(440, 10), Text(Say("AgeGate_HardBody"), TextStyle.Body).Padded(20, 0),
        Timer(" ", 40).Shows(nameof(AgeGateHardGateDialogViewModel.Timer)).ShownIf(nameof(AgeGateHardGateDialogViewModel.CanUpdateAge), true),
        Button("green", Say("AgeGate_Again"), 260, 72).Named("Again").OnEnter().Calls(nameof(AgeGateHardGateDialogViewModel.OnClickUpdateAge))
            .ShownIf(nameof(AgeGateHardGateDialogViewModel.CanUpdateAge)),
        Button("white", Say("AgeGate_Delete"), 220).Named("Delete").Calls(nameof(AgeGateHardGateDialogViewModel.OnAccountDeletionClick))
            .ShownIf(nameof(AgeGateHardGateDialogViewModel.IsAccountDeletionEnabled)),
        Text(" ", TextStyle.Note).Shows(nameof(AgeGateHardGateDialogViewModel.PlayerName))), 600);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Get<AgeGateHardGateDialogViewModel>()?.Initialize(null, null);
        AgeGateManager.CountView();
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = false;
}

using static Stage.Ui;

/// <summary>
/// The offer of more moves was turned down while an event would lose what it has gathered here. Its answers are "QUIT", which is also that of
/// Escape, and "CLOSE", which brings the offer back.
/// </summary>
[Dialog(Results = ["QUIT", "CLOSE"])]
public class QuitExtraConfirmDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    public Element Layout() => Dialog("rose", Say("QuitExtraConfirmDialog_Title"), Column(
        16, Space(440, 14), Row(6).Named("Events"),
        Button("green", Say("PauseDialog_Continue"), 260, 72).OnEnter().Answers("CLOSE"),
        Button("white", Say("DesperateBuy_Stop"), 200).Answers("QUIT")), 560);

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => (flags.CloseDialogInEngine, flags.ReportDialogDismissed) = (true, true);

    protected override void OnFirstRun() => EventWidgets.ShowAtStake(Object, EventMoment.Quit);
}

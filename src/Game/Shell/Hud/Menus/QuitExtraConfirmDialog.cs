using static Stage.Ui;

/// <summary>
/// The offer of more moves was turned down while an event would lose what it has gathered here. Its answers are "QUIT", and "CLOSE", which brings the
/// offer back, as Escape does.
/// </summary>
[Dialog(Results = ["QUIT", "CLOSE"])]
public class QuitExtraConfirmDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private const float Width = 440;
    private const float Gap = 6;
    private const int MostInRow = 3;

    public Element Layout() => Dialog("rose", Say("QuitExtraConfirmDialog_Title"), Column(
        16, Space(Width, 14), Row(Gap).Named("Events"),
        Button("green", Say("PauseDialog_Continue"), 260, 72).Named("PlayOn").OnEnter().Answers("CLOSE"),
        Button("white", Say("DesperateBuy_Stop"), 200).Named("Stop").Answers("QUIT")), 560);

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) =>
        (Result, Clicked, flags.CloseDialogInEngine, flags.ReportDialogDismissed) = ("CLOSE", true, true, true);

    protected override void OnFirstRun()
    {
        EventWidgets.ShowAtStake(Object, EventMoment.Quit);
        EventWidgets.TellStake(Object, true);
        var place = Object.Find("Events")!;
        var count = place.Children.Count(static card => card.IsActive);
        if (count == 0) return;
        // More of them stand in two rows.
        var columns = count > MostInRow ? (count + 1) / 2 : count;
        (place.Get<Box>()!.Flow, place.Get<Box>()!.Columns) = (BoxFlow.Grid, columns);
        foreach (var card in Object.AllBelow<EventWidget>()) card.Widen((Width + Gap) / columns - Gap);
        if (Object.AllBelow<EventCard>() is { Count: > 0 } alike) EventCard.Align(alike);
        place.Get<Box>()!.Change();
    }
}

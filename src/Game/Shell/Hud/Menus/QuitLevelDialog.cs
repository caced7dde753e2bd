using static Stage.Ui;

/// <summary>Asks whether the player really leaves.</summary>
[Dialog(ViewModel = typeof(QuitLevelDialogViewModel))]
public class QuitLevelDialog : LevelMenuDialog, IAsks<bool>, IHasLayout
{
    public Element Layout() => Dialog("rose", Say("QuitLevel_Title"), Column(
        16, Space(480, 14), Goals(480),
        Text(Object.Get<QuitLevelDialogViewModel>()!.LoseProgressText, TextStyle.Body.Sized(26)).Padded(20, 0),
        Space(0, 2),
        Button("green", Say("QuitLevel_Cancel"), 260, 72).OnEnter().Answers(false, true),
        Button("white", WayOut, 200).Named("Quit").Answers(true)), 600).WithEvents();
}

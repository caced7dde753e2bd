using static Stage.Ui;

/// <summary>Asks whether the player really begins again. Its answer is "Restart", or nothing.</summary>
[Dialog(ViewModel = typeof(QuitLevelDialogViewModel), Results = ["Restart"])]
public class ResetLevelDialog : LevelMenuDialog, IHasLayout
{
    public Element Layout() => Dialog("rose", Say("ResetLevel_Title"), Column(
        16, Space(480, 14), Goals(480),
        Text(Say(Object.Get<QuitLevelDialogViewModel>()!.HasInfiniteLives ? "ResetLevel_Body_InfiniteLives" : "ResetLevel_Body"), TextStyle.Body.Sized(26)).Padded(20, 0),
        Space(0, 2),
        Button("green", Say("ResetLevel_Cancel"), 260, 72).OnEnter().Answers("", true),
        Button("white", Say("ResetLevel_Confirm"), 200).Answers("Restart")), 600);
}

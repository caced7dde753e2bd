using static Stage.Ui;

/// <summary>Asks whether the player really begins again.</summary>
[Dialog(ViewModel = typeof(QuitLevelDialogViewModel))]
public class ResetLevelDialog : LevelMenuDialog, IAsks<bool>, IHasLayout
{
    public Element Layout() => Dialog("rose", Say("ResetLevel_Title"), Column(
        16, Space(480, 14), Goals(480),
        Text(Say(Object.Get<QuitLevelDialogViewModel>()!.HasInfiniteLives ? "ResetLevel_Body_InfiniteLives" : "ResetLevel_Body"), TextStyle.Body.Sized(26))
            .Padded(20, 0),
        Space(0, 2),
        Button("green", Say("ResetLevel_Cancel"), 260, 72).OnEnter().Answers(false, true),
        Button("white", Say("ResetLevel_Confirm"), 200).Answers(true)), 600).WithEvents();
}

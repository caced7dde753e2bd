using static Stage.Ui;

/// <summary>He has been everywhere on the hill.</summary>
public sealed class AdventureEventCompleteEventViewModelDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice("green", Say("CYOA_001_Complete_Title"), Icon("event-walk", 130), Text(Say("CYOA_001_Complete_Body")).Shape(static box => box.MostWidth = 440),
        Button("green", Say("CYOA_001_Complete_Button"), 210, 64).OnEnter().Closes()).CanClose();
}

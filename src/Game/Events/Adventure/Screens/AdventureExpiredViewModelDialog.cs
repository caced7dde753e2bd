using static Stage.Ui;

/// <summary>The days are over before he was everywhere. Closing it clears the hill for the next time.</summary>
public sealed class AdventureExpiredViewModelDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "green", Say("CYOA_001_Expired_Title"), Icon("event-walk", 130),
        Text(Say("CYOA_001_Expired_Body")).Shape(static box => box.MostWidth = 440),
        AdventureEventCompleteEventViewModelDialog.GivenAtTheEnd(),
        Button("green", Say("OK"), 180, 64).OnEnter().Closes()).CanClose();

    public override void OnClose()
    {
        base.OnClose();
        if (AdventureEventFeatureManager.Instance.OrNull() is { InExpiredState: true } manager) manager.FinalizeEvent();
    }
}

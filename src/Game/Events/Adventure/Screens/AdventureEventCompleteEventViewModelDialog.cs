using static Stage.Ui;

/// <summary>He has been everywhere on the hill. The evening is still young: at the fair, the lanterns are lit.</summary>
public sealed class AdventureEventCompleteEventViewModelDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "green", Say("CYOA_001_Complete_Title"), Icon("event-walk", 130),
        Text(Say("CYOA_001_Complete_Body")).Shape(static box => box.MostWidth = 440),
        GivenAtTheEnd(),
        Row(14, [.. Fair(), Button("green", Say("CYOA_001_Complete_Button"), 210, 64).OnEnter().Closes()])).CanClose();

    /// <summary>What lay on the way until the end, if anything did.</summary>
    internal static Element GivenAtTheEnd() =>
        AdventureEventFeatureManager.Instance.OrNull() is { GivenAtTheEnd: { Count: > 0 } given } ? RewardCards.Row(given, 62, 30) : Space(0);

    private Element[] Fair() => GoldenTicketManager.IsGoldenTicketFeatureAvailableWithDownload
        ? [Button("white", Say("CYOA_001_Complete_Fair"), 250, 64).Named("Fair").OnClick(OnGoToGoldenTicketButton)] : [];

    private void OnGoToGoldenTicketButton()
    {
        Dialogs.Close(this);
        GoldenTicketManager.Instance.OrNull()?.OpenMainDialog();
    }
}

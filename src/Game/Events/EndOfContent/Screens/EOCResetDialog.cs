using static Stage.Ui;

/// <summary>A new week, and with it a new recipe.</summary>
public sealed class EOCResetDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "gold", Say("EOC_Reset_Title"), Kitchen.TastingClose(420, 230),
        Text(Say("EOC_Reset_Body")).Shape(static box => box.MostWidth = 430),
        Button("green", Say("OK"), 220, 70).OnEnter().OnClick(Count).Closes()).CanClose();

    private static void Count() => EndOfContentFeatureManager.Instance.OrNull()?.LogEOCDialogStats("end_of_content", "click_ok_week_ended");
}

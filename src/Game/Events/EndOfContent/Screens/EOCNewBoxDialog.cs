using static Stage.Ui;

/// <summary>There is one more box to fill.</summary>
public sealed class EOCNewBoxDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "gold", Say("EOC_Box_New_Title"),
        Icon((EOCBoxManager.Boxes.LastOrDefault()?.Id ?? "sweet-box-gate") + "-lid", 170),
        Text(Say("EOC_Box_New_Body")),
        Button("green", Say("OK"), 220, 70).OnEnter().OnClick(Count).Closes()).CanClose();

    private static void Count() => EndOfContentFeatureManager.Instance.OrNull()?.LogEOCDialogStats("end_of_content_new_box", "click");
}

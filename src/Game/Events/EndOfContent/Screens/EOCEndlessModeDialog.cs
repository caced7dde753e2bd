using static Stage.Ui;

/// <summary>All boxes are full, and Prunella cooks on.</summary>
/// <param name="isHelp">He has asked what it is about: as long as there were sweets, it was about those.</param>
public sealed class EOCEndlessModeDialog(bool isHelp = false) : ModalDialog, IHasLayout
{
    public static EOCEndlessModeDialog Example => new();

    public Element Layout() => Notice(
        "gold", Say("EOC_Endless_Title"), Kitchen.TastingClose(420, 230),
        Text(Say("EOC_Endless_Body")).Shape(static box => box.MostWidth = 430),
        Button("green", Say("OK"), 220, 70).OnEnter().Closes()).CanClose();

    public override void OnClose()
    {
        base.OnClose();
        if (isHelp) StatManager.TrackCount("dialog", "end_of_content_howtoplay_endless", "click_ok", 1);
        else StatManager.TrackCount(
            "dialog", "end_of_content_endless", "click", EndOfContentFeatureManager.Instance.OrNull()?.BoxManager.GetActiveBox()?.Id ?? "", "", "", "", 1);
    }
}

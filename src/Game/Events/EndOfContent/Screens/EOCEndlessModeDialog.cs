using static Stage.Ui;

/// <summary>All boxes are full, and Prunella cooks on.</summary>
public sealed class EOCEndlessModeDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "gold", Say("EOC_Endless_Title"), Kitchen.TastingClose(420, 230),
        Text(Say("EOC_Endless_Body")).Shape(static box => box.MostWidth = 430),
        Button("green", Say("OK"), 220, 70).OnEnter().Closes()).CanClose();

    public override void OnClose()
    {
        base.OnClose();
        StatManager.TrackCount(
            "dialog", "end_of_content_endless", "click", EndOfContentFeatureManager.Instance.OrNull()?.BoxManager.GetActiveBox()?.Id ?? "", "", "", "", 1);
    }
}

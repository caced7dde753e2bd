/*
 * Explains the chests with a view and three points; its button closes the sheet and has the
 * manager, if there is one, show the main dialog.
 */
using static Stage.Ui;

/// <summary>What the chests on the doorstep are, for who asks.</summary>
public sealed class DailyBonusV3_InfoDialog : ModalDialog, IHidesHud, IHasLayout
{
    public Element Layout() => EventAbout.Layout("rose", "DailyBonus_", Doorstep.ViewBesideWords(), ["event-doorstep", "calendar", "painting"],
        Button("green", Say("DailyBonus_Start"), 260, 72).Named("Start").OnEnter().OnClick(Go), true).CanClose();

    private void Go()
    {
        Dialogs.Close(this);
        DailyBonusManagerV3.Instance.OrNull()?.ShowMainDialog();
    }
}

using static Stage.Ui;

/// <summary>The same for who has a chest on each day of the week.</summary>
public sealed class DailyBonusV2_InfoDialog : ModalDialog, IHidesHud, IHasLayout
{
    public Element Layout() => EventAbout.Layout(
        "rose", Say("DailyBonus_Title"), Say("DailyBonusV2_Story"), Doorstep.ViewBesideWords(),
        [("event-doorstep", Say("DailyBonus_Info1")), ("coin", Say("DailyBonusV2_Info2")), ("calendar", Say("DailyBonusV2_Info3"))],
        Button("green", Say("DailyBonus_Start"), 260, 72).Named("Start").OnEnter().OnClick(Go), true).CanClose();

    private void Go()
    {
        Dialogs.Close(this);
        DailyBonusManagerV2.Instance.OrNull()?.ShowMainDialog();
    }
}

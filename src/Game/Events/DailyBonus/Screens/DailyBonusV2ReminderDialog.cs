/*
 * Reads today's chest and the seconds until the next day as it is laid out, so the time in its
 * words is fixed text and no running timer. The button closes this notice and then has the manager
 * show the main dialog.
 */
using static Stage.Ui;

/// <summary>He has left today's chest shut.</summary>
public sealed class DailyBonusV2ReminderDialog(DailyBonusManagerV2 doorstep) : ModalDialog, IHasLayout
{
    public static DailyBonusV2ReminderDialog Example => new(DailyBonusManagerV2.Instance.OrNull() ?? new());

    public Element Layout() => Notice("rose", Say("DailyBonus_Title"), Icon(Doorstep.Chest(DailyBonusManagerV2.GetCurrentDay()), 120),
        Text(
            Say("ReminderDialog_Description", "timer", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(DailyBonusManagerV2.GetSecondsUntilNextDay())),
            TextStyle.Lead).Sized(430),
        Button("green", Say("DailyBonus_Open"), 260, 72).Named("Open").OnEnter().OnClick(GoBack)).CanClose();

    private void GoBack()
    {
        Dialogs.Close(this);
        doorstep.ShowMainDialog();
    }
}

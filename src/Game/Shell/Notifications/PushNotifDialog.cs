using static Stage.Ui;

/// <summary>Asks whether the desktop may remind the player. Either answer is as good as the other.</summary>
/// <param name="incentiveAmount">Gold for a yes, which is shown with it; 0 for none.</param>
/// <param name="classValue">After what the question comes, for the counts.</param>
public sealed class PushNotifDialog(int incentiveAmount, string classValue) : ModalDialog, IAsks<PushNotifDialog.Answer>, IHasLayout
{
    public enum Answer
    {
        Later = 0,
        Yes = 1,
        No = 2,
    }

    public static PushNotifDialog Example => new(5, "after_level_attempt");

    public Element Layout() => Notice(
        "teal", Say("GameSettings_Reminders"), PageView.Marzel(Say("PushNotif_Ask")), Text(Say("GameSettings_Reminders_Body"), TextStyle.Note).Sized(470), Row(
            16, Button("white", Say("AdTracking_Deny"), 210, 64).Named("No").Answers(Answer.No, countedAs: "click_close"),
            Button("green", Say("AdTracking_Allow"), 210, 64).Named("Yes").OnEnter().Answers(Answer.Yes, countedAs: "click_ok"),
            incentiveAmount > 0
                ? Row(6, Icon("coin", 34), Text(Say("TellmarReports_Incentive_ButtonText", "num", incentiveAmount), TextStyle.Lead))
                : Space(0)))
        .CanClose(countedAs: "click_remindmelater");

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        this.CountAs("push_notif_permission_pre_prompt", classValue, GameProgressManager.GetLastUnlockedLevelName());
    }
}

using static Stage.Ui;

/// <summary>No lives for the journey, but a ticket for the fair, which has its own. True when the player goes there.</summary>
public sealed class GoldenTicketReminderDialog : ModalDialog, IHidesHud, IAsks<bool>, IHasLayout
{
    public Element Layout() => Notice("violet", Say("GoldenTicket_Title"), Icon("fair-ticket", 170), Text(Say("GoldenTicket_Reminder")).Sized(440, 84),
        Button("green", Say("GoldenTicket_Enter"), 260, 76).OnEnter().Answers(true, countedAs: "click_ok")).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        GoldenTicketManager.Count(this, "recommend_golden_ticket_mp");
    }
}
